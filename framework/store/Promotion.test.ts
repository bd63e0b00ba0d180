import { expect, test, vi } from 'vitest';
import { createConfig } from '../core/config/createConfig';
import { FakeStorage } from '../data/testing/FakeStorage';
import { makeServices } from '../data/testing/makeServices';
import { quarvel } from '../quarvel';
import { Promotion } from './Promotion';

const hosts = { android: 'https://a', facebookApps: 'https://f' };
const android = (name: string) => ({ android: { package: name } });

/** A game with three other games in its configuration, two of them on Android. */
function start(storage = new FakeStorage()) {
  makeServices(storage);
  const otherGames = { gumdrift: android('gum'), spellbrook: android('spell'), reedjaw: { facebook: { appId: '7' } } };
  quarvel.config = createConfig(
    { projectName: 'cardmarrow', version: '1', source: 'android', hosts, otherGames },
    'solitaire',
  );
  Object.assign(quarvel, { user: { episode: 2, level: 0 } });
  return new Promotion();
}

test('each game is shown once, across restarts, before the list starts again', () => {
  const storage = new FakeStorage();
  const show = (promotion: Promotion) => {
    const game = promotion.getFirstAvailable()!;
    promotion.setProcessed(game);
    vi.advanceTimersByTime(2000);
    return [game.id, game.sources.android];
  };
  const first = start(storage);
  expect(show(first)).toEqual(['spellbrook', 'https://a/details?id=spell&utm_source=cardmarrow']);
  expect([show(start(storage))[0], show(start(storage))[0]]).toEqual(['gumdrift', 'spellbrook']);
});

test('no promotion for new players, just after the start, or on platforms without other games', () => {
  const promotion = start();
  expect(promotion.isReady()).toBe(false);
  vi.advanceTimersByTime(10_001);
  expect(promotion.isReady()).toBe(true);
  quarvel.user.episode = 0;
  expect(promotion.isReady()).toBe(false);
  quarvel.user.episode = 2;
  quarvel.config.source = 'web_vk';
  expect(promotion.isReady()).toBe(false);
});
