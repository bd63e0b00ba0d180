import { expect, test } from 'vitest';
import { Lives } from '../../data/Lives';
import { makeServices } from '../../data/testing/makeServices';
import { User } from '../../data/User';
import { quarvel } from '../../quarvel';
import { GameBase } from '../game/GameBase';
import { LevelLife } from './LevelLife';

const { OUTCOME_VICTORY, OUTCOME_LOST, OUTCOME_GAVEUP } = GameBase;

test.each([
  { game: 'kept', isKept: true, before: 3, during: 3, after: [3, 2, 3] },
  { game: 'not kept', isKept: false, before: 3, during: 2, after: [3, 2, 3] },
  { game: 'not kept, with spare lives', isKept: false, before: 6, during: 5, after: [6, 5, 6] },
  { game: 'not kept, with unlimited lives', isKept: false, isUnlimited: true, before: 3, during: 3, after: [3, 3, 3] },
])('only a lost level costs a life, and closing the page only when the game is $game', (example) => {
  const { isKept, isUnlimited = false, before, during, after } = example;
  const left = ([OUTCOME_VICTORY, OUTCOME_LOST, OUTCOME_GAVEUP] as const).map((outcome) => {
    makeServices();
    quarvel.user = new User();
    quarvel.tempGoods.checkGoodBuyed = () => isUnlimited;
    quarvel.lives = new Lives();
    quarvel.lives.setAmount(before);
    const life = new LevelLife({ isKept: () => isKept, level: { episode: { isDailyCup: () => false } } } as GameBase);
    expect(quarvel.lives.amount).toBe(during);
    life.settle(outcome);
    return quarvel.lives.amount;
  });
  expect(left).toEqual(after);
});
