/*
 * Publishes the page of recommended lines for SuperLotto, with its own statistics names.
 */
import { publishRecommendations } from './RecommendPage'

export default publishRecommendations('SuperLottoIntelligentRecommendController', {
  lottery: 'SuperLotto',
  event: 'daletoutouzhuzhinengtuijian',
  view: 'superlottozhinengtuijian',
})
