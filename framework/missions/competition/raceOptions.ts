import { shuffle } from '../../core/shuffle';
import { ONE_SECOND } from '../../core/time/durations';
import { parseInterval } from '../../core/time/parseInterval';
import { quarvel } from '../../quarvel';
import { Competition, type CompetitionOptions } from './Competition';
import type { CompetitionPace } from './CompetitionAlgorithm';
import type { Profile } from './Competitor';

const TOURNAMENT = 'tournament';
/** How fast the three opponents of a tournament are, in any order. */
const tournamentForces = [0.5, 0.8, 1.1];
/** How fast the opponent is in the first, second and third round of a knockout. */
const roundForces = [0.6, 0.8, 1];

/** What all solve who race each other. */
export interface Race {
  /** Words to find, or differences. */
  items: number;
  /** Of the keypad; missing where differences are found. */
  keys?: number;
}

/** Opponents solve things at a pace of their own, from now on and only while the player does. */
const createPace = ({ items }: Race, seconds: number): CompetitionPace => ({
  start: Date.now(),
  finish: Date.now() + parseInterval('3 hours'),
  gainTime: seconds * ONE_SECOND,
  maxResult: items,
  noPlayerEpisodeCoef: true,
  useRealForce: true,
  bigDistanceLength: 1,
});

/** Three others in a level. They are the same when the player comes back to it; nothing while there are too few. */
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
  const pace = createPace(race, competitionStatistics.getWordTime(race.keys));
  return {
    type: TOURNAMENT,
    amount: forces.length,
    level: race.level,
    players,
    algo: { ...pace, botAheadPlayerCoef: 0.25, botAheadPlayerBigDifferenceCoef: 0.3 },
  };
}

/** How hard a knockout is: what the opponent does when he is ahead or behind, and how long he needs for each thing. */
const knockoutClasses = {
  botCantWin: { botAheadPlayerCoef: 0.3, playerAheadBotCoef: 2, botFinishCoef: 0, time: 0.8 },
  veryEasy: { botAheadPlayerCoef: 0.3, playerAheadBotCoef: 2, botFinishCoef: 0.5, time: 2.5 },
  easy: { botAheadPlayerCoef: 0.4, playerAheadBotCoef: 1, botFinishCoef: 0.3, time: 1.3 },
  normal: { botAheadPlayerCoef: 0.5, playerAheadBotCoef: 1.2, botFinishCoef: 0.3, time: 1.1 },
  difficult: { botAheadPlayerCoef: 0.6, playerAheadBotCoef: 1.5, botFinishCoef: 0.5, time: 0.8 },
  veryDifficult: { botAheadPlayerCoef: 0.8, playerAheadBotCoef: 1.5, botFinishCoef: 0.5, time: 0.5 },
};

/** One other in a round of a knockout, of which nothing is kept. */
export function optionsForKnockoutGame(
  race: Race & { round: 1 | 2 | 3; opponent: Profile; difficulty: keyof typeof knockoutClasses },
): CompetitionOptions {
  const { keys, round, opponent, difficulty } = race;
  const { competitionStatistics } = quarvel;
  const { time, ...coefs } = knockoutClasses[difficulty];
  const seconds = keys ? competitionStatistics.getWordTime(keys) : competitionStatistics.getDifferenceTime();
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
