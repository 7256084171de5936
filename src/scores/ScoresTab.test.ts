/*
 * Checks which list each number from the shell opens, in the scores tab and on the page of
 * followed matches.
 */
import { expect, test } from 'vitest'
import { answerAll } from '@/shell/testServers'
import followed from './FollowedMatches'
import tab from './ScoresTab'

test('The native shell opens the lists by number', () => {
  answerAll()
  const opened = [0, 1, 2, 3, 4].map(number => {
    void tab.switchByIdx(number)
    return tab.names[tab.index]
  })
  expect(opened).toEqual(['赛库', '竞彩', '篮彩', '足彩', '单场'])
  // No library comes first here, so 单场 is 3 instead of 4.
  followed.switchByIdx(3)
  expect(followed.list?.lottery.tab).toBe('单场')
})
