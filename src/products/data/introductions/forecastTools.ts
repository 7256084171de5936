import type { Introduction } from './introduction'

/** What the products that forecast results offer beside their forecasts. */
export const forecastTools: Introduction['features'] = [
  { title: '历史复盘', text: '连续多日的预测和赛果随时回看。' },
  {
    title: '快速筛选',
    text: '按实力对比挑选比赛。',
    tips: [
      '主队占优：平均盘口为主队让球。',
      '客队占优：平均盘口为客队让球。',
      '势均力敌：平均盘口接近平手。',
    ],
  },
  { title: '收藏比赛', text: '收藏看好的比赛，随时查看最新预测。' },
]
