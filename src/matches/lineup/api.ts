/*
 * Reads what is known of a match's players: the line-ups with those missing, a single player's
 * card, the events of the match, and whole squads in football and basketball. Each request passes
 * its reply through a reader that replaces gaps with empty texts, zeros or dashes, so views
 * needn't check every field. Data that comes per side is reshaped to a `home` and an `away` that
 * both exist. The football and basketball squads differ on the wire but end in the same Squad
 * type, so one page can show either.
 */
import {
  byName,
  list,
  number,
  one,
  text,
  type Many,
  type Maybe,
  type Raw,
  type Wire,
  type WireOf,
} from '@/shell/requests/read'
import { anyCode, askMethod, askPath, bareUnlessRefused } from '@/shell/requests/request'
import { ask } from '../api'
import { kindOf } from './events'

export type Side = 'home' | 'away'
export type BySide<T> = Readonly<Record<Side, T>>
/**
 * On the wire either side may be absent; in BySide both are required. The readers below bridge
 * that difference.
 */
type SidesWire<W> = { readonly [Of in Side]?: W }
/** An empty list, or nothing at all, stands for a side of which nothing is known. */
const bySide = <W extends object, T>(
  it: Maybe<SidesWire<Maybe<W>>>,
  read: (it: Partial<W>) => T,
): BySide<T> => {
  // If the whole object is missing, the empty one in its place makes both sides undefined instead
  // of throwing here.
  const { home, away } = one(it, sides => sides) ?? {}
  // `read` gets an empty object for an unknown side, so it must cope with every field missing. In
  // return the result has both sides.
  return { home: read(one(home, side => side) ?? {}), away: read(one(away, side => side) ?? {}) }
}

// ---- the teams ----

export const getTeamFigures = (MatchID: string) =>
  askPath(
    '/soccer/match/playerinfo/',
    { SportId: 1, MatchID },
    (it: Wire<`${Side}${'Age' | 'Height'}`>) => ({
      ages: { home: text(it.homeAge), away: text(it.awayAge) },
      heights: { home: text(it.homeHeight), away: text(it.awayHeight) },
    }),
    { unwrap: anyCode },
  )
/**
 * Taken from the successful reply only, so the type follows the reader without being written
 * twice.
 */
export type TeamFigures = Extract<Awaited<ReturnType<typeof getTeamFigures>>, { ok: true }>['info']

/** Of the last twenty matches. */
type AveragesWire = Wire<`avg${'ShotsGoal' | 'WinGoals' | 'SaveGoal' | 'LoseGoals' | 'Ballpossession'}`>
/**
 * Mind the crossed names: `avgSaveGoal` becomes the shots against, `avgLoseGoals` the goals
 * against.
 */
const readAverages = (it: AveragesWire) => ({
  shots: text(it.avgShotsGoal),
  goals: text(it.avgWinGoals),
  shotsAgainst: text(it.avgSaveGoal),
  goalsAgainst: text(it.avgLoseGoals),
  possession: text(it.avgBallpossession),
})

/** Forwards, midfield, defence, goalkeeper. */
const positions = ['F', 'M', 'D', 'G'] as const
type ByPosition = Maybe<Wire<(typeof positions)[number]>>
export type StrengthWire = Wire<'firstPrice' | 'firstHeigt' | 'firstAge'> & {
  readonly [Name in 'price' | 'avgHeight' | 'avgAge']?: ByPosition
}
/** The eleven as a whole, then by position: what they are worth, how tall and how old they are. */
const readStrength = (it: StrengthWire) => {
  // The names on the left must keep the order of the list on the right; all three have the same
  // type, so a swap wouldn't be caught.
  const [price, height, age] = [it.price, it.avgHeight, it.avgAge].map(values => byName(values, text))
  // Gives five rows: the eleven, then F, M, D and G. A position without a value still gets its
  // row, with an empty text, so the rows can be told by their index.
  return [
    // The servers spell it so.
    { worth: text(it.firstPrice), height: text(it.firstHeigt), age: text(it.firstAge) },
    ...positions.map(at => ({ worth: price?.[at] ?? '', height: height?.[at] ?? '', age: age?.[at] ?? '' })),
  ]
}

// ---- the players ----

export type StarterWire = Wire<
  'playerId' | 'shirtNumber' | 'playerName' | 'position' | 'Goals' | 'Assist' | 'price'
>
/**
 * Goals and assists become numbers, 0 if missing; the rest stay texts, including the shirt number
 * and the worth.
 */
const readStarter = (it: StarterWire) => ({
  id: text(it.playerId),
  number: text(it.shirtNumber),
  name: text(it.playerName),
  position: text(it.position),
  goals: number(it.Goals) ?? 0,
  assists: number(it.Assist) ?? 0,
  worth: text(it.price),
})

type Outcomes = Maybe<Wire<'win' | 'draw' | 'lost'>>
/**
 * Gives three texts in the order win, draw, lost. The dash replaces only an empty text: a count of
 * "0" isn't empty and stays.
 */
const readOutcomes = (it: Outcomes) => {
  const { win, draw, lost } = one(it, found => found) ?? {}
  return [win, draw, lost].map(count => text(count) || '-')
}
export type AbsentWire = Wire<'name' | 'price'> & { qz?: Outcomes; cc?: Outcomes }
/** A player who can't play, and his side's wins, draws and losses without him and with him. */
const readAbsent = (mark: '伤' | '停') => (it: AbsentWire) => ({
  name: text(it.name),
  mark,
  worth: text(it.price),
  without: readOutcomes(it.qz),
  with: readOutcomes(it.cc),
})
/**
 * ReturnType is needed twice because readAbsent first takes the mark and then returns the actual
 * reader.
 */
export type Absent = ReturnType<ReturnType<typeof readAbsent>>
/** The injured ones come first, then the suspended ones. */
type AbsentsWire = Many<Many<AbsentWire>>
const readAbsents = (it: AbsentsWire): readonly Absent[] => {
  // Object.values takes a list as well as an object with keys, and the empty list covers null and
  // an empty text. The position alone tells injured from suspended; anything after the second is
  // ignored.
  const [injured, suspended] = Object.values(it || [])
  return [...list(injured, readAbsent('伤')), ...list(suspended, readAbsent('停'))]
}

const readLineup = (it: {
  statistic?: Maybe<SidesWire<Maybe<AveragesWire>>>
  player?: Maybe<SidesWire<Maybe<StrengthWire>>>
  first?: Maybe<SidesWire<Many<StarterWire>>>
  missing?: Maybe<SidesWire<AbsentsWire> & Wire<`${Side}${'Count' | 'MissPrice'}`>>
}) => {
  const first = one(it.first, sides => sides)
  const missing = one(it.missing, sides => sides)
  // Gathers one side's absences from three fields named after it: for "home" these are
  // `homeCount`, `homeMissPrice` and `home` itself. The count is the servers' own figure, not the
  // length of `players`, so the two may differ.
  const lost = (side: Side) => ({
    count: number(missing?.[`${side}Count`]) ?? 0,
    worth: text(missing?.[`${side}MissPrice`]),
    players: readAbsents(missing?.[side]),
  })
  // The starters don't go through bySide because each side is a list there, not an object; `list`
  // takes the missing side instead.
  return {
    averages: bySide(it.statistic, readAverages),
    strengths: bySide(it.player, readStrength),
    starters: { home: list(first?.home, readStarter), away: list(first?.away, readStarter) },
    missing: { home: lost('home'), away: lost('away') },
  }
}
export type Lineup = ReturnType<typeof readLineup>
export const getLineup = (MatchID: string) =>
  askMethod('mc.data.match.getlineup', { SportId: 1, MatchID }, readLineup, { unwrap: bareUnlessRefused })

/**
 * Each fact that is empty turns into a dash, so the body has three parts in any case: an age of
 * 27, no height and a position D read "27 | - | D".
 */
export const getPlayer = (id: string) =>
  askMethod(
    'mc.data.player.info',
    { id },
    (it: Wire<'photo' | 'age' | 'height' | 'position' | 'start_num' | 'avg_playing_time' | 'avg_goals'>) => ({
      photo: text(it.photo),
      body: [it.age, it.height, it.position].map(fact => text(fact) || '-').join(' | '),
      facts: [
        { name: '近20场首发', value: text(it.start_num) || '-' },
        { name: '平均出场', value: text(it.avg_playing_time) || '-' },
        { name: '进球数', value: text(it.avg_goals) || '-' },
      ],
    }),
    { unwrap: bareUnlessRefused },
  )
export type PlayerCard = Extract<Awaited<ReturnType<typeof getPlayer>>, { ok: true }>['info']

// ---- the match as it happened ----

const UNTOLD = -1
/**
 * The lowest status that counts as over: 99 still leaves `isOver` false, while 100 and above set
 * it.
 */
const OVER = 100
/** 1 home, 2 away. */
const SIDES: readonly (Side | undefined)[] = [undefined, 'home', 'away']
const readEvent = (it: Wire<'type' | 'team' | 'time' | 'player_name'>) => {
  const kind = kindOf(text(it.type))
  // The index 0 stands for a missing team and holds undefined; a number beyond the list gives
  // undefined as well, so only 1 and 2 name a side.
  const side = SIDES[number(it.team) ?? 0]
  // An event needs both a known kind and a side, otherwise the result is empty and there is
  // nothing to show. The player's name is cut to seven characters.
  return kind && side && { kind, side, time: text(it.time), player: text(it.player_name).slice(0, 7) }
}
export type FiguresWire = Wire<
  'BallPossession' | 'ShotsGoal' | 'Corners' | 'FreeKicks' | 'Offsides' | 'Fouls' | 'GoalkeeperSaves'
>
const readFigures = (it: FiguresWire) => ({
  possession: text(it.BallPossession),
  shots: text(it.ShotsGoal),
  corners: text(it.Corners),
  freeKicks: text(it.FreeKicks),
  offsides: text(it.Offsides),
  fouls: text(it.Fouls),
  saves: text(it.GoalkeeperSaves),
})
const readLive = (it: {
  matchLive?: Maybe<Wire<'liveStatus' | 'homeFT' | 'awayFT' | 'liveMinute'>>
  eventList?: Many<WireOf<typeof readEvent>>
  statistic?: Maybe<SidesWire<Maybe<FiguresWire>>>
}) => {
  const now = one(it.matchLive, found => found)
  // A missing status is treated like an explicit -1. Either way there is no story, even if a score
  // was sent.
  const status = number(now?.liveStatus) ?? UNTOLD
  // The figures are read whatever the status, so they are there, perhaps with empty texts, even
  // when the story is undefined.
  return {
    /** None if nobody tells of the match. */
    story:
      now && status !== UNTOLD
        ? {
            score: `${text(now.homeFT)}:${text(now.awayFT)}`,
            minute: text(now.liveMinute),
            isOver: status >= OVER,
            events: list(it.eventList, readEvent),
          }
        : undefined,
    figures: bySide(it.statistic, readFigures),
  }
}
export type Live = ReturnType<typeof readLive>
/**
 * Leaves out undefined, which means that nothing was told. LineupTab relies on that difference to
 * keep its last story.
 */
export type Story = Exclude<Live['story'], undefined>
export const getLive = (matchid: string) =>
  askMethod('mc.data.match.livestatus', { sportid: 1, matchid }, readLive, { fresh: true, unwrap: anyCode })

// ---- all players of a team ----

interface SquadPlayer {
  readonly name: string
  /**
   * Football gives one mark, the description as sent. Basketball gives two, injured and suspended,
   * each an empty text where it doesn't apply.
   */
  readonly marks: readonly string[]
  /**
   * One cell per column: four for a footballer, five for a basketball player. Their meaning lies
   * in their order alone.
   */
  readonly cells: readonly {
    readonly text: string
    /** Nobody in his team has more. */ readonly isBest?: boolean
  }[]
}
/** The players of a team and, in football, what those who are missing mean to it. */
export interface Squad {
  readonly players: readonly SquadPlayer[]
  /**
   * Left undefined in basketball; in football it is a list, empty if nobody is missing.
   */
  readonly missing?: readonly Absent[]
}
const known = (value: Raw) => text(value) || '-'
/**
 * The `max` fields are flags rather than maximum values: exactly 1 marks the best, and a missing
 * flag counts as no.
 */
const isMost = (value: Raw) => number(value) === 1

type Counted = 'Appearance' | 'GoalsForTeam' | 'AssistForTeam'
export type FootballerWire = Wire<'name' | 'desc' | 'pos' | 'First' | Counted | `max_${Counted}`>
/**
 * Somebody without a name gives undefined, which `list` leaves out of the players. Names are cut
 * to five characters. Appearances and `First` share a cell: 20 and a missing value read "20(-)".
 */
const readFootballer = (it: FootballerWire): SquadPlayer | undefined =>
  text(it.name)
    ? {
        name: text(it.name).slice(0, 5),
        marks: [text(it.desc)],
        cells: [
          { text: known(it.pos) },
          { text: `${known(it.Appearance)}(${known(it.First)})`, isBest: isMost(it.max_Appearance) },
          { text: known(it.GoalsForTeam), isBest: isMost(it.max_GoalsForTeam) },
          { text: known(it.AssistForTeam), isBest: isMost(it.max_AssistForTeam) },
        ],
      }
    : undefined
/**
 * The players and those missing come from separate parts of the reply, so a side may have one
 * without the other.
 */
export const getFootballSquads = (matchId: string) =>
  ask(
    'mc.score.newform.getform',
    matchId,
    (
      it: { playerStatistics?: Maybe<SidesWire<Many<FootballerWire>>> } & {
        readonly [Of in `${Side}Player`]?: AbsentsWire
      },
    ): BySide<Squad> => {
      const players = one(it.playerStatistics, sides => sides)
      return {
        home: { players: list(players?.home, readFootballer), missing: readAbsents(it.homePlayer) },
        away: { players: list(players?.away, readFootballer), missing: readAbsents(it.awayPlayer) },
      }
    },
  )

/** Minutes, points, rebounds, assists, steals. */
const FIGURES = ['smin', 'spts', 'stot', 'sast', 'sst'] as const
type Figure = (typeof FIGURES)[number]
/**
 * The keys are built from FIGURES: `spts` goes with `spts_max`. A figure added to that list is
 * thus required of both the value and its flag.
 */
export type BasketballerWire = Wire<Figure | `${Figure}_max`> & {
  player?: Maybe<Wire<'name' | 'injury' | 'miss'>>
}
/**
 * The name and the marks sit in a nested `player`; without it the whole entry is dropped, even if
 * it has figures. The cells follow the order of FIGURES.
 */
const readBasketballer = (it: BasketballerWire): SquadPlayer | undefined =>
  one(it.player, ({ name, injury, miss }) => ({
    name: text(name),
    marks: [number(injury) === 1 ? '伤' : '', number(miss) === 1 ? '停' : ''],
    cells: FIGURES.map(figure => ({ text: known(it[figure]), isBest: isMost(it[`${figure}_max`]) })),
  }))
/**
 * Here the sides are at the top of the reply, so they are read directly. `SportId` is 8, where the
 * football requests above send 1.
 */
export const getBasketballSquads = (MatchID: string) =>
  askMethod(
    'mc.data.team.getInfo',
    { SportId: 8, MatchID },
    (it: SidesWire<Many<BasketballerWire>>): BySide<Squad> => ({
      home: { players: list(it.home, readBasketballer) },
      away: { players: list(it.away, readBasketballer) },
    }),
  )
