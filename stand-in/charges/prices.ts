export const defaultPrices = { electric: 0.78, water: 4.2 }
