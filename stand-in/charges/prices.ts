export const prices = { electric: 0.78, water: 4.2 }
