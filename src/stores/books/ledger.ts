import { chinaTime } from '@/ui/clock'

/** What a store books, as it can be listed. */
export const ledgerTypes = [
  { value: 'all', text: '全部类型' },
  { value: 'StationAward', text: '站点奖励' },
  { value: 'StationPay', text: '站点补偿' },
  { value: 'PrizeIn', text: '方案奖金' },
  { value: 'StationVip', text: '添加预存' },
  { value: 'ReturnScore', text: '撤单返款' },
  { value: 'DrawIn', text: '提取撤销' },
  { value: 'BuyProject', text: '出票扣款' },
  { value: 'BankOut', text: '提取预存' },
]

const MONTHS = 6

/** This month and those before it: "2026-01" is "2026年1月", or "1月" for short. */
export const ledgerMonths = (today = chinaTime()) =>
  Array.from({ length: MONTHS }, (_, back) => {
    const first = new Date(today.getFullYear(), today.getMonth() - back, 1)
    const [year, month] = [first.getFullYear(), first.getMonth() + 1]
    return {
      value: `${year}-${String(month).padStart(2, '0')}`,
      text: `${year}年${month}月`,
      short: `${month}月`,
    }
  })
