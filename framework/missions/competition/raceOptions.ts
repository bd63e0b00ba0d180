import { noop } from '../../core/noop';
import { shuffle } from '../../core/shuffle';
import { ONE_SECOND } from '../../core/time/durations';
import { quarvel } from '../../quarvel';
import { Competition, type CompetitionOptions } from './Competition';
import type { CompetitionPace } from './CompetitionAlgorithm';
import type { Profile } from './Competitor';

const TOURNAMENT = 'tournament';
/** Speed factors of the three opponents of a tournament; shuffled. */
const tournamentForces = [0.5, 0.8, 1.1];
/** Speed factors of the opponent in the first, second and third round of a knockout. */
const roundForces = [0.6, 0.8, 1];

/** The time for one item in games that don't measure it. */
const ITEM_SECONDS = 10;

/** Set by the views. */
export const tournamentViews = {
  /** Loads the opponents' avatars, which the level's scene shows from its first moment. */
  preloadAvatars: noop as (players: readonly Profile[]) => void,
};

/** The level in which the competitors race. */
export interface Race {
  /** Number of words or differences to find. */
  items: number;
  /** Keys of the keypad; undefined for levels with differences. */
  keys?: number;
}

/** Returns the pace of opponents that need `seconds` for each item. */
const createPace = ({ items }: Race, seconds: number): CompetitionPace => ({
  duration: '3 hours',
  gainTime: seconds * ONE_SECOND,
  maxResult: items,
  noPlayerEpisodeCoef: true,
  useRealForce: true,
  bigDistanceLength: 1,
});

/**
 * Returns options for a tournament with three opponents, the stored ones when the level is continued. Undefined when
 * there are too few profiles.
 */
export function optionsForTournament(
  race: Race & { level: number; keys: number },
  isNew: boolean,
): CompetitionOptions | undefined {
  const { competitionPlayers, competitionStatistics } = quarvel;
  const saved = Competition.loadSaved(TOURNAMENT);
  if (!isNew && saved?.level !== race.level) return undefined;
  if (isNew) Competition.cleanSaved(TOURNAMENT);
  const forces = shuffle([...tournamentForces]);
  const players = isNew
    ? competitionPlayers.listPlayers(forces.length).map((profile, i) => ({ ...profile, amount: 0, force: forces[i] }))
    : saved!.results;
  if (players.length < forces.length) return undefined;
  tournamentViews.preloadAvatars(players);
  const pace = createPace(race, competitionStatistics.getBoardGameWordOpenByKeypadLengthTime(race.keys));
  return {
    type: TOURNAMENT,
    amount: forces.length,
    lose: false,
    level: race.level,
    players,
    algo: { ...pace, botAheadPlayerCoef: 0.25, botAheadPlayerBigDifferenceCoef: 0.3 },
  };
}

/** Speed factors of a knockout's opponent by difficulty. `time` multiplies the player's own time for one item. */
const knockoutClasses = {
  botCantWin: { botAheadPlayerCoef: 0.3, playerAheadBotCoef: 2, botFinishCoef: 0, time: 0.8 },
  veryEasy: { botAheadPlayerCoef: 0.3, playerAheadBotCoef: 2, botFinishCoef: 0.5, time: 2.5 },
  easy: { botAheadPlayerCoef: 0.4, playerAheadBotCoef: 1, botFinishCoef: 0.3, time: 1.3 },
  normal: { botAheadPlayerCoef: 0.5, playerAheadBotCoef: 1.2, botFinishCoef: 0.3, time: 1.1 },
  difficult: { botAheadPlayerCoef: 0.6, playerAheadBotCoef: 1.5, botFinishCoef: 0.5, time: 0.8 },
  veryDifficult: { botAheadPlayerCoef: 0.8, playerAheadBotCoef: 1.5, botFinishCoef: 0.5, time: 0.5 },
};

/** Returns options for one round of a knockout, which isn't stored. */
export function optionsForKnockoutGame(
  race: Race & { round: 1 | 2 | 3; opponent: Profile; difficulty: keyof typeof knockoutClasses },
): CompetitionOptions {
  const { keys, round, opponent, difficulty } = race;
  const { competitionStatistics } = quarvel;
  const { time, ...coefs } = knockoutClasses[difficulty];
  const itemTime =
    quarvel.config.type === 'differences' ? competitionStatistics.getOneDifferenceFindTime() : ITEM_SECONDS;
  const seconds = keys ? competitionStatistics.getBoardGameWordOpenByKeypadLengthTime(keys) : itemTime;
  return {
    type: 'knockout',
    store: false,
    amount: 1,
    players: [{ ...opponent, amount: 0, force: roundForces[round - 1] }],
    algo: {
      ...createPace(race, Math.floor(time * seconds)),
      ...coefs,
      botAheadPlayerBigDifferenceCoef: 0.5,
      playerAheadBotBigDifferenceCoef: 2,
      offlineProcess: false,
    },
  };
}
