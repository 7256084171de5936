import { getForecast } from '../api'
import { articlePage } from './ArticlePage'

/** One forecast of a draw. */
export default articlePage('BetForecastDetialsController', {
  pageId: 'info_betforecastdetials',
  fetch: getForecast,
  articles: forecast => [forecast],
})
