import { publishPage } from '@/shell/pages/Page'
import { EntityPage } from './EntityPage'
import EntityPageView from './EntityPage.vue'

/** The same page for tickets of the football pools: one of them may lie above an ordinary post. */
export default publishPage(
  'ShareEntityWagerDetailController',
  new EntityPage('circle_ShareEntityWagerDetail'),
  EntityPageView,
)
