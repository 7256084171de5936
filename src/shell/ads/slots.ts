/** The advertisements that are counted one by one: where each stands, and what a tap on it is counted as. */
export const adSlots = {
  sportterywdl298: { position: 'ad_001', event: ['jingcaizuqiutouzhu', '点击日期条下广告'] },
  sportteryfootballlive298: { position: 'ad_002', event: ['jingcaizuqiubifen', '点击完场比赛下方广告'] },
  projectdetail298: { position: 'ad_003', event: ['fanganxiangqing', '点击选号方案上方广告'] },
  footballxi298: { position: 'ad_004', event: ['zuqiushuju', '点击析页面广告'] },
  footballzhen298: { position: 'ad_005', event: ['zuqiushuju', '点击阵页面广告'] },
  footballying298: { position: 'ad_006', event: ['zuqiushuju', '点击盈页面广告'] },
  footballsai298: { position: 'ad_007', event: ['zuqiushuju', '点击赛页面广告'] },
  wdlpage299: { position: 'ad_008', event: ['zuqiudanchangtouzhu', '点击日期条下方广告'] },
  totopage299: { position: 'ad_009', event: ['zuqiu14changtouzhu', '点击头部广告'] },
  ninetotopage299: { position: 'ad_010', event: ['zuqiurenxuan9touzhu', '点击头部广告'] },
} as const satisfies Record<string, { position: string; event: readonly [string, string] }>
