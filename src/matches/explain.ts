/*
 * Shows a dialog that explains one of the figures beside the odds, taking its title and paragraphs
 * from a fixed table of texts.
 */
import { alert } from '@/shell/dialogs/dialogs'

/** What the figures beside the odds mean. */
const TEXTS = {
  probability: [
    '什么是概率?',
    '（1）根据最新指数换算出各项的概率，是对各选项打出的可能性的度量。',
    '（2）计算方法为：赔付率除以各项的赔率。',
    '（3）哪个概率最高，哪个选项最有可能出现。',
  ],
  kelly: [
    '什么是凯利指数?',
    '（1）反应了各项赔率存在的市场赔付风险，即动态市场与事前确立的赔付率之间的赔付差异。',
    '（2）计算方法为：用市场平均的概率乘以某一家公司的赔率，即为该公司各项赔率的凯利指数。',
    '（3）某项的凯利指数高于赔付率，则表明市场风险很大难以打出；反之市场风险小容易打出。',
  ],
} as const

export function explain(figure: keyof typeof TEXTS) {
  // The first text is the title; each one after it becomes a paragraph. The lines go into the
  // markup unescaped, so a literal "<" in a text would have to be written as an entity.
  const [title, ...lines] = TEXTS[figure]
  void alert({ markup: lines.map(line => `<p>${line}</p>`).join('') }, title)
}
