// Amounts are calculated as numbers and sent as texts with two decimals.

export const round = (amount: number) => Math.round(amount * 100) / 100

export const money = (amount: number) => round(amount).toFixed(2)

export const sum = (amounts: number[]) => round(amounts.reduce((total, amount) => total + amount, 0))
