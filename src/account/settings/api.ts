/*
 * Wraps the requests of the settings pages and turns raw replies into typed values. A reader such
 * as readVersion gives both the conversion and, through ReturnType and WireOf, the types on either
 * side of it, so a new field is added in one place. Requests that only change something read their
 * reply with `nothing`.
 */
import { flag, list, text, type Many, type Raw, type Wire, type WireOf } from '@/shell/requests/read'
import { askMethod, askPath, nothing, user, version } from '@/shell/requests/request'

export const PAYOUT_CHANGE = 'payoutAccount'
/** The account by whose name a store pays out prizes. */
export const setPayAccount = (type: 'weixin' | 'alipay', name: string) =>
  askPath('/ruvo/user/setpayaccount/', { type, name, ...version(), ...user() }, nothing)

const readVersion = (it: Wire<'id' | 'app_version' | 'version_title' | 'version_date'>) => ({
  id: text(it.id),
  name: text(it.app_version),
  title: text(it.version_title),
  date: text(it.version_date),
})
export type Version = ReturnType<typeof readVersion>
export const getVersions = (page: number) =>
  askMethod('mc.sys.app.versioninfo', { page, size: 10, ...user() }, (it: Many<WireOf<typeof readVersion>>) =>
    list(it, readVersion),
  )
const readReleaseNotes = (it: WireOf<typeof readVersion> & Wire<'desc' | 'version_author'>) => ({
  ...readVersion(it),
  /** Markup. */
  content: text(it.desc),
  author: text(it.version_author),
})
export type ReleaseNotes = ReturnType<typeof readReleaseNotes>
/**
 * A reply whose `desc` reads as empty gives undefined instead of a record with blank content, so
 * callers must be ready for a success without notes.
 */
export const getReleaseNotes = (id: string) =>
  askMethod('mc.sys.app.versiondetail', { id, ...user() }, (it: WireOf<typeof readReleaseNotes>) =>
    text(it.desc) ? readReleaseNotes(it) : undefined,
  )

/** Whether new versions are downloaded by themselves on WLAN. */
export const getAutoDownload = () => askPath('/user/info/autoUpload', user(), (it: Raw) => flag(it))
export const setAutoDownload = (isOn: boolean) =>
  askPath('/user/info/setautoUpload', { status: isOn ? 1 : 0, ...user() }, nothing)
