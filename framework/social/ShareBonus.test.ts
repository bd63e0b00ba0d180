import { beforeEach, expect, test, vi } from 'vitest';
import { Messages } from '../core/Messages';
import { makeServices } from '../data/testing/makeServices';
import { quarvel } from '../quarvel';
import { cycleShareData } from './cycleShareData';
import { SHARES } from './SHARES';
import { ShareBonus } from './ShareBonus';
import { Social } from './Social';

let hasAd: boolean;
let result: number;
let isRewarded: boolean;
const share = vi.fn((_data: object, onResult: (code: number) => void) => {
  onResult(result);
  onResult(result);
});
const MINUTE = 60_000;

beforeEach(() => {
  makeServices();
  share.mockClear();
  hasAd = false;
  isRewarded = true;
  result = Social.CODE_SUCCEED;
  const user = { gold: 0, checkAvailable: () => isRewarded };
  Object.assign(quarvel, {
    flags: {},
    user: Object.assign(user, { setGold: (gold: number) => Object.assign(user, { gold }) }),
    bundleLoader: {
      getJson: () => ({
        beatFriend: { texts: [{ to: '%{friendId}', message: 'messages:Hi' }], en: ['a.png'] },
        victory: { texts: [{ name: 'messages:Score', needs: 'score' }, { name: 'messages:Hi' }], en: ['a.png'] },
      }),
    },
    rewardedAdsManager: { isAvailable: () => hasAd, playRewarded: (onWatched: () => void) => onWatched() },
    social: {
      getLocalStoragePreffix: () => '',
      checkConnection: (next: () => void) => next(),
      shareDialog: share,
      request: share,
    },
  });
});

/** Takes the bonus and returns how often it was confirmed. */
function take(bonus: ShareBonus): number {
  const onTaken = vi.fn();
  bonus.takeBonus(onTaken);
  return onTaken.mock.calls.length;
}

test('a share pays once an interval, and a cancelled one can be repeated', () => {
  const bonus = new ShareBonus(SHARES.newLeague);
  result = Social.CODE_CANCELLED;
  expect([take(bonus), quarvel.user.gold, bonus.isReady()]).toEqual([0, 0, true]);
  result = Social.CODE_SUCCEED;
  expect([take(bonus), quarvel.user.gold]).toEqual([1, 50]);
  expect(new ShareBonus(SHARES.newLeague).isReady()).toBe(false);
  vi.advanceTimersByTime(60 * MINUTE);
  expect(new ShareBonus(SHARES.newLeague).isReady()).toBe(true);
});

test('the first victory bonus comes one interval after the first victory', () => {
  expect(new ShareBonus(SHARES.victory).isReady()).toBe(false);
  vi.advanceTimersByTime(20 * MINUTE);
  expect(new ShareBonus(SHARES.victory).isReady()).toBe(true);
});

test('a request goes to the friend whom the player has overtaken', () => {
  Messages.setDictionary({ Hi: 'Hi!' });
  new ShareBonus(SHARES.beatFriend).takeBonus(() => {}, { friendId: 'ann' });
  expect(share.mock.calls[0]![0]).toEqual({ to: ['ann'], title: '', message: 'Hi!' });
  expect(quarvel.user.gold).toBe(10);
});

test('posts name the score only where the level has one', () => {
  Messages.setDictionary({ Hi: 'Hi!', Score: '%{score} points!' });
  const listTitles = (score: number) =>
    [1, 2].map(() => (cycleShareData('victory', { score }) as { name?: string }).name).sort();
  expect([listTitles(5), listTitles(0)]).toEqual([
    ['5 points!', 'Hi!'],
    ['Hi!', 'Hi!'],
  ]);
});

test('an ad is preferred while its own interval has passed, and pays where shares earn nothing', () => {
  hasAd = true;
  isRewarded = false;
  const ad = new ShareBonus(SHARES.finishEpisode);
  expect([ad.type, take(ad), quarvel.user.gold]).toEqual(['video', 1, 30]);
  const post = new ShareBonus(SHARES.finishEpisode);
  expect([post.type, post.bonus, post.isReady(), take(post), quarvel.user.gold]).toEqual(['dialog', 0, true, 1, 30]);
});
