import { publishPage } from '@/shell/Page'
import { onSessionEnd } from '@/shell/session'
import { EntityPage } from './EntityPage'
import EntityPageView from './EntityPage.vue'

/** The same page for tickets of the football pools: one of them may lie above an ordinary post. */
const page = new EntityPage('circle_ShareEntityWagerDetail')
onSessionEnd(() => page.destroy())
export default publishPage('ShareEntityWagerDetailController', page, EntityPageView)
