import { getForecast } from './api'
import { articlePage } from './ArticlePage'

/** One forecast of a draw. */
export default articlePage({
  name: 'BetForecastDetials',
  fetch: getForecast,
  articles: forecast => [forecast],
})
