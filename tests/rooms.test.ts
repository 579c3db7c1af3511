import type { Page } from '@playwright/test'
import { expect, test, type App } from './app'

const LANDLORD = '13800000001'

/** Chooses a row of the list that a form has opened, confirms it, and waits for the form. */
async function choose(app: App, name: string, form: string) {
  await app.button(name).click()
  await app.answerDialog()
  await expect(app.title.filter({ hasText: form })).toBeVisible()
}

async function addFloors(app: App, floors: string, rooms: string) {
  await app.top.getByPlaceholder('请输入').first().fill(floors)
  await app.field('请输入').fill(rooms)
  await app.tap('批量操作添加')
}

/** Adds a contract for the open room without the app, as another device would. */
async function addContractElsewhere(app: App, page: Page) {
  const { data } = await (
    await page.request.post('/api/landlord/property/contract/create', {
      headers: { DMLSESSID: await app.stored('session'), token: await app.stored('app_token') },
      data: {
        room_id: new URLSearchParams(page.url().split('?')[1]).get('room_id'),
        lessee_info: [{ username: '何雨桐', mobile: '13912345678' }],
        start_date: '2026-01-01',
        end_date: '2099-12-31',
      },
    })
  ).json()
  expect(data).toHaveProperty('id')
}

test('a landlord adds a property, fills it with 120 rooms, finds and changes them, and deletes what is unused', async ({
  app,
  page,
}) => {
  test.slow()
  await app.start('pages/index/real', LANDLORD, 'owner')
  await page.getByLabel('添加物业').click()
  await app.fill({ 物业名称: '望江小筑', 详细地址: '望江路9号' })
  await app.optionsLoaded()
  await app.top.getByRole('checkbox').click()
  await app.tap('提交', '望江小筑')

  await app.tap('更多', '楼栋管理')
  for (const name of ['东楼', '西楼']) {
    await app.tap('添加楼栋')
    await app.fill({ 楼栋名: name })
    await app.answerDialog()
    await expect(app.top.getByText(name)).toBeVisible()
  }
  await app.top.getByLabel('编辑西楼').click()
  await app.fill({ 楼栋名: '北楼' })
  await app.answerDialog()
  await expect(app.top.getByText('北楼')).toBeVisible()
  await page.goBack()

  await app.tap('添加多个房间', '楼栋')
  await choose(app, '北楼', '添加多个房间')
  await app.tap('楼栋')
  await app.top.getByLabel('删除北楼').click()
  await app.answerDialog()
  await expect(app.top.getByText('北楼')).toHaveCount(0)
  await app.goBack('添加多个房间')
  await expect(app.field('楼栋')).toHaveValue('默认楼栋')
  await app.tap('楼栋')
  await choose(app, '东楼', '添加多个房间')
  await addFloors(app, '6', '20')
  await app.tap('下一步')
  await expect(app.top.getByText('6层（添加20间房）')).toBeVisible()
  for (const floor of [1, 2, 3, 4, 5, 6]) {
    await app.tap(`${floor}层房间模板`)
    if (floor === 1) {
      await app.tap('添加模板')
      await app.fill({ 房间模板: '阳台单间', 房间租金: '1380' })
      await app.tap('提交')
    }
    await choose(app, '阳台单间', '设置房间信息')
  }
  // Replaces the proposed name.
  await app.top.getByLabel('房间名称').nth(119).click()
  await page.keyboard.type('天台房')
  await app.tap('确认添加')
  await app.says('添加成功')
  await expect(app.title).toHaveText('物业')

  await app.tap('望江小筑', '房间管理')
  await expect(app.top.getByText('房间数 120')).toBeVisible()
  const find = async (name: string) => {
    await app.tap('全部房间')
    for (const entry of ['东楼', '6层', name]) await app.button(entry).click()
    await app.tap(`东楼-6层-${name}`)
  }
  await find('天台房')
  await app.tap('编辑房间')
  await expect(app.field('房间租金')).toHaveValue('1380.00')
  await app.fill({ 房间名称: '空中花园' })
  await app.tap('提交')
  await expect(app.top.getByRole('heading', { name: '东楼-6层-空中花园' })).toBeVisible()
  await page.goBack()
  await page.goBack()

  await app.tap('更多', '收款设置')
  await app.fill({ 微信账号: 'wangjiang' })
  await app.top.getByRole('checkbox').click()
  await app.tap('确认')
  await app.tap('更多', '楼栋管理')
  await app.top.getByLabel('删除东楼').click()
  await app.answerDialog()
  await app.says('该楼栋还有120间房，不能删除')
  await page.goBack()

  await app.tap('房间管理')
  await find('空中花园')
  const remove = app.button('删除房间')
  await expect(remove).toBeVisible()
  await addContractElsewhere(app, page)
  await remove.click()
  await app.answerDialog()
  await app.says('该房间还有未结束的合同，不能删除')
  // The page stays open and shows the contract that prevents the deletion.
  await expect(app.top.getByText('何雨桐')).toBeVisible()
  await expect(remove).toHaveCount(0)
})

test('the form for many rooms shows what is wrong, and keeps its values when returning to it', async ({
  app,
  page,
}) => {
  await app.start('pages/realbox/resldata?property_id=150', LANDLORD, 'owner')
  await app.tap('添加多个房间', '楼栋')
  await choose(app, 'A座', '添加多个房间')
  await expect(app.top.getByText('（已有10间）')).toHaveCount(10)

  const next = app.button('下一步')
  await next.click()
  await app.says('请添加房间')
  await addFloors(app, '2', '')
  await app.says('请输入完整的楼层数与每层房间数')
  await addFloors(app, '999999', '1')
  await app.says('一次最多添加500间房')
  await addFloors(app, '2', '3')
  const lastCount = app.top.getByRole('spinbutton').last()
  await lastCount.fill('')
  await expect(app.top.getByText('共3间')).toBeVisible()
  await lastCount.fill('3')

  const lastFloor = app.top.getByLabel('楼层', { exact: true }).last()
  await expect(lastFloor).toHaveValue('12')
  for (const layer of ['0', '1.5']) {
    await lastFloor.fill(layer)
    await lastFloor.blur()
    await app.says('楼层必须大于0层')
    await expect(lastFloor).toHaveValue('12')
  }
  await lastFloor.fill('011')
  await next.click()
  await app.says('存在重复楼层')
  await lastFloor.fill('15')
  await next.click()
  await expect(app.top.getByText('15层（添加3间房）')).toBeVisible()
  await app.top.getByLabel('房间名称').first().fill(' ')
  await app.tap('确认添加')
  await app.says('请完善房间名称')
  await app.says('请选择房间模板')

  await page.goBack()
  await expect(lastFloor).toHaveValue('15')
  await expect(app.top.getByText('共6间')).toBeVisible()
  await page.goBack()
  await app.says(/^确认返回吗？/)
  await app.answerDialog('取消')
  await expect(lastFloor).toHaveValue('15')
})

test('a room takes over the values of a template and keeps them while facilities are chosen', async ({
  app,
  page,
}) => {
  await app.start('pages/roombox/addoneroom?property_id=458', LANDLORD, 'owner')
  const deposit = app.top.getByLabel('押金')
  await app.tap('房间模板')
  await choose(app, '标准单间', '添加一个房间')
  await expect(deposit).toHaveValue('1380.0000')
  await app.fill({ 房间租金: '' })
  await expect(deposit).toHaveValue('')

  const facilities = app.top.getByLabel('房间设施')
  await expect(facilities).toHaveValue('床-衣柜-书桌-空调-热水器-宽带-独立卫浴')
  await facilities.click()
  await expect(app.top.getByRole('checkbox', { name: '衣柜' })).toBeChecked()
  await page.goBack()
  await facilities.click()
  for (const name of ['衣柜', '书桌', '空调', '热水器', '宽带']) {
    await app.top.getByRole('checkbox', { name }).click()
  }
  await app.tap('保存')
  await app.answerDialog()
  await expect(facilities).toHaveValue('床-独立卫浴')

  await app.tap('提交')
  await app.says('请输入房间号')
  await app.fill({ 房间号: '特价房' })
  await app.mockReply('room.addRoom', { code: 400, msg: '稍后再试' })
  await app.tap('提交')
  await app.says('稍后再试')
  expect(await app.sentBy(app.button('提交'), 'room/create')).toMatchObject({
    room_name: '特价房',
    region_id: 0,
    pay_method_y: 1,
    room_deposit: '',
    facilities_id: [1, 12],
    template_name: '标准单间',
  })
})

test('a room can be edited if the directions fail to load, and its custom deposit is kept', async ({
  app,
}) => {
  await app.start('pages/realbox/vacancyf?property_id=458&fangjData_value=1', LANDLORD, 'owner')
  await app.top.locator('.room').first().click()
  const edit = () => app.tap('编辑房间')
  const save = () => app.sentBy(app.button('提交'), 'room/update')

  await app.mockReply('base.roomDirection', { code: 500 })
  await edit()
  await app.tap('付款方式', '自定义押金', '确认')
  await expect(app.field('朝向')).toHaveAttribute('placeholder', '加载失败，点击重试')
  await app.fill({ 押金: '800' })
  const { room_deposit, room_direction, region_id, room_layer, facilities_id } = await save()
  expect(room_deposit).toBe('800')
  expect(room_direction).toBeTruthy()

  await edit()
  await expect(app.field('押金')).toHaveValue('800.00')
  await app.tap('付款方式', '确认')
  expect(await save()).toMatchObject({
    room_deposit: '800.00',
    room_direction,
    region_id,
    room_layer,
    facilities_id,
  })
})

test("a form shows its building's latest name, and none that was deleted, even if the responses were lost", async ({
  app,
}) => {
  await app.start('pages/realbox/vacancyf?property_id=150&fangjData_value=1', LANDLORD, 'owner')
  await app.top.locator('.room').first().click()
  await app.tap('编辑房间')
  const building = app.field('楼栋')
  const name = await building.inputValue()

  await app.tap('楼栋')
  await app.mockReply('room.editRoomRegion', { lost: true })
  await app.top.getByLabel(`编辑${name}`).click()
  await app.fill({ 楼栋名: '主楼' })
  await app.answerDialog()
  await expect(app.button('主楼')).toBeVisible()
  await app.goBack('编辑房间')
  await expect(building).toHaveValue('主楼')

  await app.tap('楼栋', '添加楼栋')
  await app.fill({ 楼栋名: '附楼' })
  await app.answerDialog()
  await choose(app, '附楼', '编辑房间')
  await expect(building).toHaveValue('附楼')
  await app.tap('楼栋')
  await app.mockReply('room.delRoomRegion', { lost: true })
  await app.top.getByLabel('删除附楼').click()
  await app.answerDialog()
  await expect(app.button('附楼')).toHaveCount(0)
  await app.goBack('编辑房间')
  await expect(building).toHaveValue('主楼')
})

test('a listed building with the id 0 is renamed like any other', async ({ app }) => {
  await app.mockReply('room.roomRegionList', { data: [{ id: 0, region_name: '默认楼栋' }] })
  await app.start('pages/roombox/buildinglist?property_id=150', LANDLORD, 'owner')
  await app.top.getByLabel('编辑默认楼栋').click()
  await app.fill({ 楼栋名: '主楼' })
  expect(await app.sentBy(() => app.answerDialog(), 'region/update/0')).toEqual({ region_name: '主楼' })
})

test('templates are added, changed and deleted', async ({ app }) => {
  await app.start('pages/roombox/templatelist?property_id=503&tjiaaaflg=2', LANDLORD, 'owner')
  await app.mockReply('base.roomDirection', { code: 500 })
  await app.tap('添加模板')
  await app.field('加载失败，点击重试').click()
  await expect(app.field('朝向')).toHaveValue('南')
  await app.tap('提交')
  await app.says('请输入房间模板名')
  await app.fill({ 房间模板: '阁楼' })
  await app.tap('提交')
  await app.top.getByLabel('编辑阁楼').click()
  await expect(app.field('房间模板')).toHaveValue('阁楼')
  await app.fill({ 房间模板: '大阁楼' })
  await app.mockReply('room.editRoomTemplate', { lost: true })
  await app.mockReply('room.roomTemplateInfo', { code: 500 })
  await app.tap('提交')
  await app.says(/结果未知/)
  await app.tap('提交')
  await app.top.getByLabel('删除大阁楼').click()
  await app.answerDialog()
  await expect(app.top.getByText('大阁楼')).toHaveCount(0)
})

test("a room with missing fields keeps the others, and one that failed to load can't be saved", async ({
  app,
}) => {
  const room = { room_name: 301, region_id: '7', room_layer: '3', room_rent: 900, pay_method_y: null }
  const layout = { room_num: 10, hall_num: 1, room_type: '10室1厅' }
  await app.mockReply('room.getRoomInfo', { data: null })
  await app.mockReply('room.getRoomInfo', {
    data: { ...room, ...layout, picture: null, facilities_info: '', room_desc: null },
  })
  await app.start('pages/realbox/editing_room?property_id=458&room_id=1', LANDLORD, 'owner')
  await expect(app.top.getByText('点击重试')).toBeVisible()
  await expect(app.button('提交')).toHaveCount(0)
  await app.tap('点击重试')
  await expect(app.field('房间户型')).toHaveValue('10室1厅')
  await app.pick('房间户型', '2厅')
  await expect(app.field('房间户型')).toHaveValue('10室2厅')
  expect(await app.sentBy(app.button('提交'), 'room/update')).toMatchObject({
    room_name: '301',
    room_num: 10,
    hall_num: '2',
    region_id: 7,
    room_layer: 3,
    room_rent: 900,
    room_desc: '',
    picture: [],
    facilities_id: [],
  })
})

test("a room can't be saved before its template has loaded", async ({ app }) => {
  await app.start('pages/roombox/addoneroom?property_id=458', LANDLORD, 'owner')
  await app.fill({ 房间号: '特价房' })
  const release = await app.hold(/template\/detail/)
  await app.tap('房间模板')
  await choose(app, '标准单间', '添加一个房间')
  await app.tap('提交')
  await app.says('房间模板加载中，请稍候')
  await release()
  await expect(app.field('房间租金')).toHaveValue('1380.00')
})

test('a floor whose number is text is not added twice, and its new rooms continue the numbering', async ({
  app,
}) => {
  await app.mockReply('room.roomLayerInfo', { data: [{ room_layer: '1', room_num: '5' }] })
  await app.start('pages/roombox/addmultiplerooms?property_id=458', LANDLORD, 'owner')
  await app.tap('添加新楼层', '1层', '确认')
  await app.says('已有1层')
  await app.top.getByRole('spinbutton').fill('2')
  await app.tap('下一步')
  await expect(app.top.getByLabel('房间名称').first()).toHaveValue('006')
  await expect(app.top.getByLabel('房间名称').last()).toHaveValue('007')
})

test('the room filter drops an unfinished choice, and is reset for another property', async ({
  app,
  page,
}) => {
  await app.start('pages/realbox/vacancyf?property_id=150', LANDLORD, 'owner')
  const bar = app.top.locator('.filter-title')
  const entry = (name: string) => app.top.locator('.columns').getByRole('button', { name, exact: true })
  async function queryAfter(tap: Promise<void>) {
    const [answer] = await Promise.all([page.waitForResponse(/region_id=/), tap])
    return Object.fromEntries(new URL(answer.url()).searchParams)
  }
  await expect(app.top.locator('.room').first()).toBeVisible()
  await bar.nth(1).click()
  await entry('B座').click()
  await bar.nth(2).click()
  expect(await queryAfter(app.tap('待出租'))).toMatchObject({ status: '1', region_id: '' })

  await bar.nth(1).click()
  await expect(entry('B座')).not.toHaveClass(/chosen/)
  await entry('B座').click()
  expect((await queryAfter(entry('全部房间').click())).region_id).not.toBe('')
  await expect(bar.nth(1)).toHaveText('B座 全部房间')

  // The default building and floor come without a value.
  const floors = [{ value: '', name: '默认楼层', child: [] }]
  await app.mockReply('room.regionRoomData', { data: [{ value: '', name: '默认楼栋', child: floors }] })
  await bar.first().click()
  await app.tap('梧桐里小院')
  await bar.nth(1).click()
  await app.tap('默认楼栋', '默认楼层')
  expect(await queryAfter(entry('全部房间').click())).toMatchObject({ region_id: '0', room_layer: '0' })
  await expect(bar.nth(1)).toHaveText('默认楼栋 默认楼层 全部房间')

  await app.mockReply('room.getRoomList', { code: 500, msg: '房间暂不可查' })
  await app.mockReply('property.roomStatistics', { code: 500 })
  await bar.first().click()
  expect(await queryAfter(app.tap('柳岸青年公寓'))).toMatchObject({ region_id: '' })
  await expect(bar.nth(1)).toHaveText('全部房间')
  await expect(app.top.getByText('房间暂不可查')).toBeVisible()
  await expect(app.top.getByText('房间数 --')).toBeVisible()
  await expect(app.top.locator('.room')).toHaveCount(0)
})

test('after the chosen room has been deleted, the list shows the others of its floor', async ({ app }) => {
  await app.start('pages/realbox/vacancyf?property_id=458', LANDLORD, 'owner')
  const rooms = app.top.locator('.room')
  const vacant = rooms.filter({ hasText: '空置' }).first().getByRole('heading')
  const [floor, name] = (await vacant.textContent())!.split('-').slice(-2)
  await app.tap('全部房间')
  await app.top.locator('.columns ul').first().getByRole('button').nth(1).click()
  await app.tap(floor!, name!)
  await expect(rooms).toHaveCount(1)
  await rooms.click()
  await app.tap('删除房间')
  await app.answerDialog()
  await expect(app.title).toHaveText('房间')
  await expect(app.top.locator('.filter-title').nth(1)).toHaveText(new RegExp(`${floor} 全部房间`))
  await expect(rooms.first()).toContainText(floor!)
})
