import type { Numeric } from '@/ui/numeric'
import { gotoHome, openTab } from '@/shell/pages/Main'
import { open } from '@/shell/pages/open'
import { openToWrite } from '@/shell/pages/openToWrite'
import type { Action } from '@/shell/pages/Page'
import { requireLogin, requireMobile } from '@/shell/session/session'
import { openLink } from '@/shell/native/webview'
import { formFor } from './compose/formFor'
import type { Composing } from './compose/modes'
import { screenOf } from './detail/screenOf'
import type { Subject } from './kinds'
import type { SharedKey } from '@/board/api'
import type { FollowKind } from '@/people/api'

/** The place of this timeline in the circle tab. */
const BOUNTIES = 3

/** A user's page; without an id he is found by his name. */
export const openUser = (username: string, userid: Numeric = '', back?: Action) =>
  open(import('@/people/UserPage'), page => page.showHomePage({ username, userid }), back)
/** Who follows a user, or whom he follows. */
export const openFollows = (kind: FollowKind, userId: Numeric) =>
  open(import('@/people/FollowList'), page => page.getFollowData(kind, userId))
/** How a user's tickets came off. */
export const openResults = (user: { username: string; userid: Numeric }) =>
  open(import('@/people/MonthlyResult'), page => page.getDetailsDataFun(user))
export const openAvatar = (userId: Numeric, back?: Action) =>
  open(import('@/people/ChangeAvatar'), page => page.getData(userId), back)

/** What others have done that concerns the user. */
export const openMessages = () =>
  requireLogin(() => void open(import('@/messages/MessageCenter'), page => page.getData()))

/** The board of shared tickets; it lies right above the home tab, from wherever it is opened. */
export const openBoard = () => open(import('@/board/Board'), page => page.getData(), gotoHome)
export const openSharedTicket = ({ id, ownerId }: SharedKey, back?: Action) =>
  open(import('@/board/SharedTicketPage'), page => page.getDetailsDataFun(id, ownerId), back)

export const openGroup = (id: Numeric) =>
  open(import('@/groups/GroupPage'), page => page.getShareGroupDetailData(id))

/** The page of a post, an article, a ticket or a match note, which may open at its comments. */
export const openPost = (id: Numeric, kind: Subject['kind'], toComments = false, back?: Action) =>
  open(screenOf(kind, String(id)), page => page.initPage(String(id), toComments, kind), back)

/** How a forecaster's forecasts for a lottery came off. */
export const openForecaster = (lottery: string, userId: Numeric) =>
  open(import('./detail/ForecastRecordPage'), page => page.initPage(lottery, String(userId)))

export const openTalk = (id: Numeric, toAnswers = false) =>
  open(import('./talk/FirstPostPage'), page => page.initPage(String(id), toAnswers))
export const openAnswer = (id: Numeric, toComments = false, back?: Action) =>
  open(import('./talk/AnswerPage'), page => page.initPage(String(id), toComments), back)

/** Pictures over the whole screen, beginning with one of them. */
export const viewPictures = (addresses: readonly string[], at = 0) =>
  open(import('./detail/PictureViewer'), page => page.setData(addresses, at))

/** The circle tab on the boards of users or on the questions with a bounty. */
export const openCircle = (place: 'users' | 'bounties') =>
  openTab('app_livecircle', import('./circle/CircleTab'), tab =>
    place === 'users' ? tab.showUsers() : tab.select(BOUNTIES),
  )

export const playVideo = (address: string) => openLink(address)

/** What a complaint is about. */
interface ReportTarget {
  entity_type: string
  entity_id: Numeric
  entity_user: string
}
export const report = (target: ReportTarget) =>
  requireMobile(() => void open(import('@/account/feedback/FeedbackForm'), page => page.setData(3, target)))

/** Writes a comment, a relay, an answer to a comment or a share. */
export const compose = (composing: Composing, gate = requireMobile) =>
  gate(() => void openToWrite(formFor(composing), page => page.setData(composing)))
