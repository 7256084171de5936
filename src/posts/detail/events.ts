/** What taps on the pages of a post are counted under, by its kind. */
const events: Readonly<Partial<Record<string, string>>> = {
  relay: 'zhuanwenxiangqing',
  news: 'xinwenxiangqing',
  wager: 'xuandanxiangqing',
  match_note: 'taiduxiangqing',
  image: 'tuwenxiangqing',
  recent: 'shuoshuoxiangqing',
  link: 'shipinxiangqing',
  weibo: 'weiboxiangqing',
}
export const eventOf = (kind: string) => events[kind] ?? ''
