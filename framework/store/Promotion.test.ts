import { expect, test, vi } from 'vitest';
import { createConfig } from '../core/config/createConfig';
import { FakeStorage } from '../data/testing/FakeStorage';
import { makeServices } from '../data/testing/makeServices';
import { quarvel } from '../quarvel';
import { Promotion } from './Promotion';

const hosts = { android: 'https://a', facebookApps: 'https://f' };
const android = (name: string) => ({ android: { package: name } });

/** The player of a card game with three sisters, of which Android players know two. */
function start(storage = new FakeStorage()) {
  makeServices(storage);
  const otherGames = { gumdrift: android('gum'), spellbrook: android('spell'), reedjaw: { facebook: { appId: '7' } } };
  quarvel.config = createConfig({ projectName: 'cardmarrow', version: '1', source: 'android', hosts, otherGames });
  Object.assign(quarvel, { user: { episode: 2, level: 0 } });
  return new Promotion();
}

test('each game is shown once, also over restarts, before it begins anew', () => {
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

test('nobody is led away who has only just come, or has no other game here', () => {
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
