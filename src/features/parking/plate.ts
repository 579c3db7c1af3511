// In a plate that is being typed, a space stands for an empty box. Empty boxes at the end are left out.

/** Seven boxes for an ordinary plate, and one more for a new-energy vehicle. */
const BOXES = 8
export const NEW_ENERGY_BOX = BOXES - 1

export const plateKeys = {
  chinese: [...'京沪粤津浙苏湘渝云豫皖陕桂新青琼闽蒙辽宁鲁晋吉冀黑甘鄂赣贵川藏使领警学港澳'],
  latin: [...'1234567890QWERTYUIOPASDFGHJKLZXCVBNM'],
}

export const boxesOf = (plate: string) => Array.from({ length: BOXES }, (_, box) => plate.charAt(box).trim())

/** The plate with a character in one box, or with that box emptied. */
export const withBox = (plate: string, box: number, character: string) =>
  boxesOf(plate)
    .map((current, index) => (index === box ? character : current) || ' ')
    .join('')
    .trimEnd()

/** Typing stops at the seventh box, unless the plate has an eighth character. That one begins with a tap on its box. */
export const boxAfter = (box: number, isLong = false) =>
  Math.max(box, Math.min(box + 1, isLong ? NEW_ENERGY_BOX : NEW_ENERGY_BOX - 1))

/** A gap is an error: closing it would give another car's plate. */
export const checkPlate = (plate: string) => (/^\S{7,}$/.test(plate) ? undefined : '请输入完整车牌号')
