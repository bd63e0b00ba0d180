import { expect, test } from 'vitest';
import { Beginner } from './support/Beginner';

/** Number of games on each screen. The torture tests play more. */
const GAMES = Number(process.env.GAMES ?? 3);
/** With this seed, a harvested fruit falls on the outermost cell of the first land. */
const FIRST_SEED = 4;

const isThere = (unit: string) => Game.currentGame?.map.listAvailableUnits().some((one) => one.getKey() === unit);
const hasLevel = (level: number) => (Game.currentGame?.gameLevel.getLevel() ?? 0) >= level;

/** Returns a script that seeds the game's random numbers. They decide, for example, where harvested fruit falls. */
const seedRandom = (seed: number) => `{
  let state = ${seed};
  Math.random = () => (state = (state * 16807) % 2147483647) / 2147483647;
}`;

/** Plays the lessons up to level 3 by touching only where the hand points. In between, the player drags the map. */
async function play(width: number, height: number, seed: number): Promise<void> {
  const player = await Beginner.open(width, height, seedRandom(seed));
  await player.playUntil(isThere, 'wheat_4');
  for (let drag = 0; drag < 3; drag++) await player.dragMap(1, 0);
  await player.playUntil(hasLevel, 3);
  expect([...player.complaints]).toEqual([]);
  await player.page.close();
}

test.each(Array.from({ length: GAMES }, (_, game) => FIRST_SEED + game))(
  'the hand leads new players to level 3 on all screens, with the random seed %i',
  async (seed) => {
    await Promise.all([play(320, 568, seed), play(390, 844, seed), play(768, 1024, seed), play(1334, 750, seed)]);
  },
);
