import { agrees } from '@/shell/dialogs/dialogs'

/** Says what the owner of a shared ticket gets of what others win with it. */
export const explainBonus = () =>
  void agrees('晒的选单被别的用户购买并盈利后，您可以提取盈利部分金额的比例。', {
    title: '盈利提成是什么？',
    yes: '确定',
    no: '',
    maskCloses: true,
  })
