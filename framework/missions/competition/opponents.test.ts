import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { ONE_HOUR, ONE_SECOND } from '../../core/time/durations';
import { makeServices } from '../../data/testing/makeServices';
import { quarvel } from '../../quarvel';
import { Competition } from './Competition';
import { CompetitionStatistics } from './CompetitionStatistics';
import { optionsForKnockoutGame } from './raceOptions';

const COMPETITIONS = 1000;
const DURATION = 72 * ONE_HOUR;
const step = [3, 3, 3, 5, 5, 5, 10, 10, 15, 20, 25];
const feast = { step, forceCoef: 0.45, noPlayerEpisodeCoef: true, botAheadPlayerCoef: 0.5, bigDistanceLength: 100 };

const { random } = Math;
afterAll(() => void Object.assign(Math, { random }));

beforeEach(() => {
  // The same numbers in each run. A spy would remember millions of calls.
  let seed = 1;
  Math.random = () => {
    seed = (seed * 48271) % 2147483647;
    return seed / 2147483647;
  };
  makeServices();
  Object.assign(quarvel, {
    user: { id: 'me', episode: 0 },
    friends: { getPlayer: () => ({ name: 'You' }) },
    competitionPlayers: { onAvailableListeners: {}, getAmount: () => 0 },
    competitionStatistics: new CompetitionStatistics(),
  });
});

const mean = (list: readonly number[]) => list.reduce((sum, one) => sum + one, 0) / list.length;

/** Runs competitions that began `elapsed` ago and were closed since then. Returns the opponents of all. */
function catchUp(playerResult: number, elapsed: number, amount = 20) {
  const start = Date.now() - elapsed;
  return Array.from({ length: COMPETITIONS }, () => {
    const algo = { ...feast, start, finish: start + DURATION };
    const competition = new Competition({ type: 20, store: false, amount, playerResult, algo });
    competition.start();
    competition.stop();
    return competition.listOpponents();
  }).flat();
}

test('after three days away, the points of opponents match their strength and their sleep', () => {
  const opponents = catchUp(1e9, DURATION, 10);
  const coefs = [0, 0.03, 0.08, 0.15, 0.25, 0.35, 0.5, 0.7, 1];
  // 430 steps with the game closed and 240 short ones for the last minutes, minus three eighths for sleep. Opponents
  // far behind the player are twice as fast.
  const gains = (430 * 0.9 + 240 * 0.05) * 0.625;
  for (const [force, coef] of coefs.entries()) {
    const amounts = opponents.filter((one) => one.force === force).map(({ amount }) => amount);
    const expected = gains * coef * mean(step);
    expect(mean(amounts), `force ${force}`).toBeGreaterThanOrEqual(0.93 * expected);
    expect(mean(amounts), `force ${force}`).toBeLessThanOrEqual(1.07 * expected);
  }
});

test('opponents ahead of the player slow down, so that an absent player can still catch up', () => {
  const [behind, ahead] = [1e9, 0].map((playerResult) =>
    mean(catchUp(playerResult, 12 * ONE_HOUR, 5).map((one) => one.amount)),
  );
  expect(ahead! / behind!).toBeGreaterThan(0.15);
  expect(ahead! / behind!).toBeLessThan(0.35);
});

/** Plays knockouts against a player of usual speed. Returns the fraction that the player wins. */
function playKnockouts(difficulty: Parameters<typeof optionsForKnockoutGame>[0]['difficulty']): number {
  const items = 10;
  const milliseconds = quarvel.competitionStatistics.getOneDifferenceFindTime() * ONE_SECOND;
  let won = 0;
  for (let game = 0; game < COMPETITIONS; game++) {
    const opponent = { id: 'Ann', name: 'Ann' };
    const competition = new Competition(optionsForKnockoutGame({ items, round: 2, opponent, difficulty }));
    competition.start();
    for (let solved = 1; solved <= items; solved++) {
      vi.advanceTimersByTime(milliseconds);
      competition.updatePlayerAmount(solved);
    }
    competition.stop();
    if (competition.calcPlace() === 0) won++;
  }
  return won / COMPETITIONS;
}

test('players of usual speed win nearly all easy knockouts and fewer of each harder class', () => {
  const classes = ['veryEasy', 'easy', 'normal', 'difficult', 'veryDifficult'] as const;
  const fractions = classes.map(playKnockouts);
  expect(fractions).toEqual([...fractions].sort((a, b) => b - a));
  expect(fractions[0]).toBeGreaterThan(0.95);
  expect(fractions.at(-1)).toBeLessThan(0.7);
});
