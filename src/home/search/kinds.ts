import type { Component } from 'vue'
import type { HitKind } from './api'
import GroupHit from './GroupHit.vue'
import MatchHit from './MatchHit.vue'
import StoreHit from './StoreHit.vue'
import UserHit from './UserHit.vue'

/** How each kind of thing that can be found is called and drawn, in the order in which it is shown. */
export const hitKinds: Readonly<Record<HitKind, { name: string; event: string; view: Component }>> = {
  usr: { name: '用户', event: 'sousuodeyonghu', view: UserHit },
  mch: { name: '比赛', event: 'sousuodebisai', view: MatchHit },
  grp: { name: '小组', event: 'sousuodexiaozu', view: GroupHit },
  shp: { name: '彩店', event: 'sousuodecaidian', view: StoreHit },
}
