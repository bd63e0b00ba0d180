import { expect, test } from 'vitest';
import { quarvel } from '../../quarvel';
import type { Level } from '../episodes/Level';
import { awaitsDecorator, type KnockoutGame, listKnockoutSteps } from './returnRules';

const level = { isRegular: () => true } as Level;

test.each([
  { outcome: undefined, seen: ['round'] },
  { outcome: 'lost' as const, seen: ['main scene'] },
  { outcome: 'won' as const, seen: ['CupWindow', 'KnockoutVictoryWindow', 'main scene', 'next cup'] },
])('after a round of a cup ($outcome) come $seen', ({ outcome, seen }) => {
  const steps: string[] = [];
  const note = (name: string) => (next: () => void) => {
    steps.push(name);
    next();
  };
  Object.assign(quarvel, { metha: { showWindow: note } });
  const rumble: KnockoutGame['rumble'] = { moveNextRound: () => void Object.assign(rumble!, { outcome }) };
  const game = { rumble, window: 'CupWindow', wantsToPlay: note('round'), gotoNextCup: note('next cup') };
  const cup = game as unknown as KnockoutGame;
  for (const step of listKnockoutSteps(cup, level, note('main scene'))) step(() => {});
  expect(steps).toEqual(seen);
  expect(Boolean(cup.gotoNextCupAnimation)).toBe(false);
});

test.each([
  { stars: 4, awaits: false },
  { stars: 5, awaits: true },
  { stars: 9, awaits: false },
])('a home with $stars stars, 3 of them new, and furniture for 5 calls the player: $awaits', ({ stars, awaits }) => {
  const home = {
    stars,
    isCompleted: () => false,
    getFurnitureToUpgrade: () => ({ cost: 5 }),
    amountLevelStars: () => 3,
  };
  expect(awaitsDecorator(home, level)).toBe(awaits);
});
