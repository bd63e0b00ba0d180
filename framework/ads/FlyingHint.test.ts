import { expect, test, vi } from 'vitest';
import { Counter } from '../core/Counter';
import { makeServices } from '../data/testing/makeServices';
import type { GameBase } from '../levels/game/GameBase';
import { levels } from '../levelsNamespace';
import { quarvel } from '../quarvel';
import { FlyingHint } from './FlyingHint';
import { RewardedAdsManager } from './RewardedAdsManager';

const SECOND = 1000;
const MINUTE = 60 * SECOND;

/** Starts a level with the offer. Adverts are watched at once. */
function start({ hasAdverts = true } = {}) {
  const { rewardedAdsManager } = quarvel;
  Object.assign(rewardedAdsManager, {
    IsEnabled: hasAdverts,
    isAvailable: () => hasAdverts,
    playRewarded(onWatched: () => void) {
      rewardedAdsManager.onStartPlayListeners.rewarded.adicon?.();
      onWatched();
    },
  });
  const game = { counter: new Counter() } as GameBase;
  levels.currentGame = game;
  const onReward = vi.fn();
  return { hint: new FlyingHint(game, onReward), onReward };
}

test('the offer appears soon after the start of a level, pays for the advert, and returns after ten minutes', () => {
  makeServices();
  Object.assign(quarvel, {
    rewardedAdsManager: new RewardedAdsManager(),
    user: { checkAvailable: () => true },
    metha: { isFocused: () => false },
  });
  const { hint, onReward } = start();
  vi.advanceTimersByTime(10 * SECOND);
  expect(hint.enabled).toBe(true);
  hint.onClick();
  vi.advanceTimersByTime(2 * SECOND);
  expect([onReward.mock.calls.length, hint.enabled]).toEqual([1, false]);
  const next = start().hint;
  vi.advanceTimersByTime(9 * MINUTE);
  expect(next.enabled).toBe(false);
  vi.advanceTimersByTime(2 * MINUTE);
  expect(next.enabled).toBe(true);

  const without = start({ hasAdverts: false }).hint;
  vi.advanceTimersByTime(MINUTE);
  expect(without.enabled).toBe(false);
});
