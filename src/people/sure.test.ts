/*
 * Checks that certain requests go out only after the user has agreed in a message box. Each row
 * gives an act, the request it leads to and the parameters that must be sent. The shared body
 * refuses first and agrees the second time.
 */
import { afterEach, expect, test, vi } from 'vitest'
import verifyMobile from '@/account/identity/VerifyMobile'
import type { Member } from '@/groups/api'
import groupMembers from '@/groups/GroupMembers'
import { ShownGroup } from '@/groups/ShownGroup'
import { hideMsg, messageBox } from '@/shell/dialogs/dialogs'
import { readUser } from '@/shell/session/api'
import { session } from '@/shell/session/session'
import { answerAll } from '@/shell/testServers'
import type { Store } from '@/stores/api'
import storeDetails from '@/stores/StoreDetails'

afterEach(() => {
  hideMsg()
  vi.unstubAllGlobals()
})

const NUMBER = '13800138000'
const store = { id: '2001', sold: [{ lottery: 'SSQ' }], usualStores: ['老店'] } as unknown as Store

test.each<[what: string, act: () => unknown, name: string, sent: object]>([
  [
    'removes a member from his group',
    () => {
      groupMembers.setData(1, 42)
      return groupMembers.remove({ id: '1002' } as Member)
    },
    '/user/group/remove/',
    { group_id: '42', u_id: '1002' },
  ],
  ['leaves a group', () => new ShownGroup('42').leave(), '/user/group/exit/', { id: '42' }],
  [
    'changes his usual store',
    () => {
      storeDetails.setDataObj(store)
      storeDetails.setDefaultTicket()
    },
    '/ruvo/store/setdefault/',
    { sid: '2001', lottery_type: 'SSQ' },
  ],
  [
    'takes a mobile number from its owner',
    () => {
      verifyMobile.setData()
      verifyMobile.mobile = NUMBER
      verifyMobile.code.text = '123456'
      return verifyMobile.submit()
    },
    '/ruvo/account/bindmobile',
    { mobile: NUMBER },
  ],
])('Only who is sure %s', async (_, act, name, sent) => {
  session.userInfo = readUser({ UserID: '1' })
  // Needed by the mobile number row: this refusal says that the number is verified already, which
  // leads to the question.
  const asked = answerAll({ '/ruvo/account/authmobile/': { code: 4, code_str: '该手机号已被认证' } })
  const done = () => asked.filter(one => one.name === name)
  for (const answer of ['no', 'yes'] as const) {
    // Not awaited, as the act may stay pending until the box is answered.
    void act()
    await vi.waitFor(() => expect(messageBox.box).toBeDefined())
    // In the second round this also proves that the earlier 'no' sent nothing.
    expect(done()).toEqual([])
    // Relies on the refusing button standing before the agreeing one.
    const [no, yes] = messageBox.box?.buttons ?? []
    hideMsg({ no, yes }[answer]?.itemId)
    await new Promise(done => setTimeout(done))
  }
  // The array must match in length too, so two rounds have sent exactly one request.
  expect(done()).toMatchObject([{ params: sent }])
})
