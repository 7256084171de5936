/*
 * Publishes the recommendations page for SSQ with its event and view names.
 */
import { publishRecommendations } from './RecommendPage'

export default publishRecommendations('SSQIntelligentRecommendController', {
  lottery: 'SSQ',
  event: 'shuangseqiuzhinengtuijian',
  view: 'ssqzhinengtuijian',
})
