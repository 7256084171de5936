/*
 * Asks the server for announcements and forecasts and turns its records into plain objects of
 * strings. Each reader function names the wire fields it takes, and the exported types are derived
 * from most of these readers, so a change to a reader changes the type its pages see. Both kinds
 * of text end up as a list of Article, which lets one article page show either.
 */
import type { ForecastCode } from '@/lotteries/lotteries'
import { list, text, type Many, type Wire, type WireOf } from '@/shell/requests/read'
import { askMethod, channel, user } from '@/shell/requests/request'

/** Where the answer tells the issue that the newest forecasts for a lottery are for. */
const ISSUES = {
  SSQ: 'ssq_no',
  SuperLotto: 'suppelott_no',
  '3D': 'D3_no',
  P3: 'P3_no',
  P5: 'P5_no',
  P7: 'P7_no',
} as const satisfies Readonly<Record<ForecastCode, string>>
/**
 * The keys keep the order in which they are written above, and the entries of the reading page
 * follow it.
 */
export const forecasted = Object.keys(ISSUES) as readonly ForecastCode[]

const readNewest = (it: Wire<'gonggao_title' | (typeof ISSUES)[ForecastCode]>) => ({
  announcement: text(it.gonggao_title),
  // The lottery is first translated into its field name: SuperLotto reads suppelott_no.
  issueOf: (lottery: ForecastCode) => text(it[ISSUES[lottery]]),
})
/** The newest announcement, and the issues that the newest forecasts are for. */
export type Newest = ReturnType<typeof readNewest>
export const getInfosHome = () => askMethod('mc.data.news.home', {}, readNewest)

const BOARD = 111
const readAnnouncement = (it: Wire<'tid' | 'title' | 'dateline' | 'summary'>) => ({
  id: text(it.tid),
  title: text(it.title),
  date: text(it.dateline),
  summary: text(it.summary),
})
export type Announcement = ReturnType<typeof readAnnouncement>
/**
 * The page number comes from the paged list; each request asks for ten entries.
 */
export const getAnnouncements = (page: number) =>
  askMethod(
    'mc.forum.forum.getforumdispaly',
    { fid: BOARD, page, size: 10, ...channel() },
    (it: { readonly lists?: Many<WireOf<typeof readAnnouncement>> }) => list(it.lists, readAnnouncement),
  )

export interface Article {
  readonly title: string
  readonly date: string
  /** With markup. */
  readonly body: string
}
const readMessage = (it: Wire<'subject' | 'dateline' | 'message'>): Article => ({
  title: text(it.subject),
  date: text(it.dateline),
  body: text(it.message),
})
/** An announcement, and whatever was added to it. */
export const getAnnouncement = (tid: string) =>
  askMethod(
    'mc.forum.forum.GetViewGonggao',
    { page_num: 1, page: 1, tid, ...user() },
    (it: { readonly lists?: Many<WireOf<typeof readMessage>> }) => list(it.lists, readMessage),
  )

const readForecast = (it: Wire<'nid' | 'title'>) => ({ id: text(it.nid), title: text(it.title) })
export type Forecast = ReturnType<typeof readForecast>
export const getForecasts = (type1: number, p: number) =>
  askMethod(
    'mc.data.news.list',
    { direct: 'down', num: 10, type1, p, type2: 22 },
    (forecasts: Many<WireOf<typeof readForecast>>) => list(forecasts, readForecast),
  )
/**
 * A single record is wrapped in a list to fit Article pages. Without a body the list is empty, so
 * no article with a bare title appears.
 */
export const getForecast = (nid: string) =>
  askMethod('mc.data.news.detail', { nid }, (it: Wire<'title' | 'date' | 'body'>): readonly Article[] =>
    it.body ? [{ title: text(it.title), date: text(it.date), body: text(it.body) }] : [],
  )
