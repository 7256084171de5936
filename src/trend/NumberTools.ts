import { Page, publishPage } from '@/shell/Page'
import NumberToolsView from './NumberTools.vue'

/** Charts, ruled out numbers and forecasts of all number lotteries. */
export class NumberTools extends Page {
  readonly pageId = 'trend_numbertools'
}

export default publishPage('NumberToolsController', new NumberTools(), NumberToolsView)
