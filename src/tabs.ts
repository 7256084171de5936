/*
 * Describes the main screen's tabs: how each looks in the bar and how its content is loaded. The
 * home tab comes in with this module, while the others are fetched by a dynamic import once their
 * load is called.
 */
import HomeIcon from '~icons/ri/home-5-line'
import HomeActive from '~icons/ri/home-5-fill'
import NewsIcon from '~icons/ri/newspaper-line'
import NewsActive from '~icons/ri/newspaper-fill'
import CircleIcon from '~icons/ri/chat-smile-2-line'
import CircleActive from '~icons/ri/chat-smile-2-fill'
import TipsIcon from '~icons/ri/lightbulb-flash-line'
import TipsActive from '~icons/ri/lightbulb-flash-fill'
import ScoreIcon from '~icons/ri/football-line'
import ScoreActive from '~icons/ri/football-fill'
import MeIcon from '~icons/ri/user-line'
import MeActive from '~icons/ri/user-fill'
import { gotoMe } from './account/me'
import homeTab from '@/home/HomeTab'
import type { TabEntry } from '@/shell/pages/Main'
import { news } from '@/shell/session/unread'

/** The main screen's tabs in the order of its bar. */
export const tabs: readonly TabEntry[] = [
  {
    id: 'app_homelist',
    name: '首页',
    icon: HomeIcon,
    activeIcon: HomeActive,
    // Wrapped to look like an imported module, because the other loaders resolve to one.
    // TicketDetails goes to this tab by its id, so the id can't be changed here alone.
    load: () => Promise.resolve({ default: homeTab }),
  },
  {
    id: 'app_homelistfast',
    name: '资讯',
    icon: NewsIcon,
    activeIcon: NewsActive,
    load: () => import('@/home/NewsTab'),
  },
  {
    id: 'app_livecircle',
    name: '彩友圈',
    icon: CircleIcon,
    activeIcon: CircleActive,
    load: () => import('@/posts/circle/CircleTab'),
    // A function, so that the mark is read from news at each call and not once when the module
    // loads.
    isMarked: () => news.marksCircle,
  },
  {
    id: 'app_livedirovu',
    name: '锦囊',
    icon: TipsIcon,
    activeIcon: TipsActive,
    load: () => import('@/tips/TipsTab'),
  },
  {
    id: 'app_livescore',
    name: '比分直播',
    icon: ScoreIcon,
    activeIcon: ScoreActive,
    load: () => import('@/scores/ScoresTab'),
  },
  {
    id: 'app_myaccount',
    name: '我的',
    icon: MeIcon,
    activeIcon: MeActive,
    load: () => import('@/people/me/MeTab'),
    guard: gotoMe,
  },
]
