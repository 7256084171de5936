/*
 * Holds the help texts for paying in, for withdrawals and for the bound phone number, keyed by
 * topic. The plain payment topics go through one helper that closes them with the same three
 * sentences, while phone cards and withdrawals bring headings of their own.
 */
import { session } from '@/shell/session/session'
import type { HelpText } from './text'

const LIMIT = '单笔和每天的限额由支付方和您的银行决定，超出时请分几次充值，或换一种方式。'
const ARRIVAL = '付款成功后一般马上到账。10分钟后仍没有到账，请不要重复付款，把付款记录发给客服查询。'
const USE = '充值的钱用来购彩，不能直接提款；中奖的奖金可以提款。'

/**
 * The conditions come first, so two of them make five numbered steps. The empty key leaves the
 * text without a heading.
 */
const recharge = (...conditions: readonly string[]): HelpText => ({
  '': [{ steps: [...conditions, LIMIT, ARRIVAL, USE] }],
})

const phoneCard = (numbers: string) => [
  {
    steps: [
      `支持全国通用的充值卡：${numbers}。`,
      '选择的面额要与卡面一致，否则可能损失差额。',
      '一张卡只能用一次，充值后余额不退回卡内。',
    ],
  },
]

export default {
  qqsdkzhifu: recharge('手机上要装有QQ，并已开通QQ钱包。', '可以用钱包余额，也可以用绑定的储蓄卡付款。'),
  weixinsdkzhifu: recharge('手机上要装有微信，并已开通微信支付。', '可以用零钱，也可以用绑定的储蓄卡付款。'),
  zhifubaowapzhifu: recharge(
    '不用安装支付宝，在打开的网页里登录支付宝账户付款。',
    '付款后请等网页提示成功，再回到这里。',
  ),
  zhifubaosdkzhifu: recharge('手机上要装有支付宝。', '可以用余额、余额宝，也可以用绑定的储蓄卡付款。'),
  huajiansdkzhifu: recharge(
    '只能用本人的信用卡，持卡人须与账户的实名信息一致。',
    '信用卡充值只能用来购彩，请按自己的能力使用，并按时还款。',
  ),
  yuyinzhifu: recharge(
    '填写银行卡号和接听电话的手机号，银联会打来语音电话。',
    '接听后按提示输入银行卡密码。客服不会向您索要密码。',
  ),
  phonecardhelp: {
    中国移动: phoneCard('序列号17位，密码18位'),
    中国联通: phoneCard('序列号15位，密码19位'),
    到账: ['运营商要先核对卡密，一般几分钟到账。话费卡充值由运营商收取手续费，到账金额以充值页显示为准。'],
  },
  tikuanshuoming: {
    提款规则: [
      {
        steps: [
          '每次至少提5元，不收手续费。可提金额以提款页显示为准，彩金和冻结的钱不能提。',
          '只能提到本人的储蓄卡或支付宝，姓名须与实名信息一致。',
          '正常2小时到账。遇到节假日或银行维护会晚一些。',
          '提款时要输入支付密码。忘记了可以在提款确认页找回。',
        ],
      },
    ],
  },
  // A getter, so the number is read from the session at each access and not once at import.
  // Without a user the line ends after the colon.
  get usermobile(): HelpText {
    return {
      '': [
        `绑定手机号:${session.userInfo?.mobile ?? ''}`,
        { note: '要换号码，请登录网站，在“我的账户”的手机验证页修改。' },
      ],
    }
  },
} satisfies Record<string, HelpText>
