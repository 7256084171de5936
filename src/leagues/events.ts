/** What a league's table and its experts are counted under. */
export const leagueEvents: Readonly<Record<string, { table?: string; experts: string }>> = {
  英超: { table: 'yingchaojifenbang', experts: 'zuqiuziliaokuyingchao' },
  德甲: { table: 'dejiajifenbang', experts: 'zuqiuziliaokudejia' },
  意甲: { table: 'yijiajifenbang', experts: 'zuqiuziliaokuyijia' },
  西甲: { table: 'xijiajifenbang', experts: 'zuqiuziliaokuxijia' },
  法甲: { table: 'fajiajifenbang', experts: 'zuqiuziliaokufajia' },
  欧冠: { table: 'ouguanjifenbang', experts: 'zuqiuziliaokuouguan' },
  中超: { experts: 'zuqiuziliaokuzhongchao' },
  J联赛: { experts: 'zuqiuziliaokujliansai' },
  K联赛: { experts: 'zuqiuziliaokukliansai' },
  亚冠: { experts: 'zuqiuziliaokuyaguan' },
}
