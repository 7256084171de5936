/** What the servers' markup says that a tap on a part of it does. */
export interface Hook {
  /** Such as "jsGoSSQBet"; empty where only the attributes say something. */
  readonly name: string
  /** What stands there. */
  readonly text: string
  readonly attributes: Readonly<Record<string, string>>
  /** Every `type` that the text around it names. */
  readonly types: readonly string[]
}

/** What hooks need to know, beside their name: ids, names, kinds, and an address. */
export const HOOK_ATTRIBUTES = [
  'attrdata',
  'attrdata_username',
  'attr_title',
  'feedid',
  'is_fee',
  'newid',
  'pagetype',
  'type',
  'url',
  'userid',
  'wid',
]
