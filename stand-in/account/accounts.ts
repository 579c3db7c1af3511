/** The accounts of every new world. All have the password below. */
export const accounts = [
  {
    mobile: '13800000001',
    name: '王承安',
    description: 'landlord with three properties: 8, 40 and 300 rooms',
  },
  { mobile: '13800000002', name: '陈思雨', description: 'staff of that landlord, for two of the properties' },
  { mobile: '13800000003', name: '李晓雯', description: 'resident with two homes, not verified' },
  { mobile: '13800000004', name: '张子轩', description: 'resident with one home, verified' },
  { mobile: '13800000005', name: '刘晓禾', description: 'new user: no home, not verified' },
  { mobile: '13800000006', name: '赵敏慧', description: 'verification in review' },
  { mobile: '13800000007', name: '孙志强', description: 'verification refused' },
  {
    mobile: '13800000008',
    name: '周桂芳',
    description: 'landlord with one property and an unpaid service fee',
  },
  { mobile: '13800000009', name: '吴水根', description: 'landlord with 40 small properties' },
  { mobile: '13800000010', name: '郑可欣', description: 'verified, owns nothing yet' },
] as const

export const password = '123456'
