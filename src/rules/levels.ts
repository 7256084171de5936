const NUMERALS = [...'一二三四五六七八九十']
/** "三等奖" for the third prize. */
export const levelName = (level: number) => `${NUMERALS[level - 1] ?? level}等奖`
