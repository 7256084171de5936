import { getForecast } from './api'
import { articlePage } from './ArticlePage'

/** One forecast of a draw. */
export default articlePage('BetForecastDetialsController', 'info_betforecastdetials', getForecast)
