import { beforeEach, expect, test, vi } from 'vitest';
import { Gun } from '../../data/Gun';
import { makeServices } from '../../data/testing/makeServices';
import { Forces } from '../../flow/forces/Forces';
import { Metha } from '../../flow/Metha';
import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import { MoneyProducts } from '../../store/MoneyProducts';
import type { GameBase } from '../game/GameBase';
import { LevelGun } from './LevelGun';

class TestGun extends LevelGun {
  readonly fire = vi.fn();
  protected override onExecute(next: () => void): void {
    this.addAmount(-1);
    this.attack();
    this.fire();
    next();
  }
}

let gun: TestGun;
let pay: () => void;

beforeEach(() => {
  makeServices();
  MoneyProducts.gunShot = {} as never;
  Object.assign(quarvel, {
    user: { episode: 1, level: 8 },
    metha: new Metha(),
    forces: new Forces(),
    windows: { whenAllClosed: (callback: () => void) => callback() },
    payments: {
      buy: (_product: unknown, onSuccess: () => void) => {
        // The payment opens a wait window.
        expect(quarvel.metha.isFocused()).toBe(true);
        pay = () => {
          gun.addAmount(1);
          onSuccess();
        };
      },
    },
  });
  quarvel.metha.focus = false;
  levels.currentGame = {} as GameBase;
  gun = new TestGun();
  gun.showUp();
});

test('a tap without a shot buys one and fires it; a shot bought after the end of the level is kept', () => {
  gun.onClick();
  expect([gun.fire.mock.calls.length, quarvel.metha.focus]).toEqual([0, false]);
  pay();
  pay();
  expect([gun.fire.mock.calls.length, gun.getAmount()]).toEqual([1, 1]);
  // The gun is still busy.
  gun.onClick();
  expect(gun.fire).toHaveBeenCalledOnce();
  gun.onAttackFinished();
  gun.onClick();
  gun.onAttackFinished();
  expect([gun.fire.mock.calls.length, gun.getAmount()]).toEqual([2, 0]);
  gun.onClick();
  levels.currentGame!.outcome = 2;
  pay();
  expect([gun.fire.mock.calls.length, new Gun().getAmount()]).toEqual([2, 1]);
});

test('the hint adds a free shot only for players without one and never saves it', () => {
  for (const [owned, afterwards] of [
    [0, 0],
    [3, 2],
  ] as const) {
    gun.addAmount(owned);
    expect(gun.isForceAvailable()).toBe(true);
    gun.onShowForceListener = (next) => {
      gun.onClick();
      next();
    };
    gun.showForce();
    vi.advanceTimersByTime(1000);
    gun.onClick();
    gun.onAttackFinished();
    expect([gun.getAmount(), new Gun().getAmount()]).toEqual([afterwards, afterwards]);
  }
});
