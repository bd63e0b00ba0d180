import { expect, test } from 'vitest';
import { quarvel } from '../../../framework/quarvel';
import { TestWorld } from '../testing/TestWorld';
import type { Unit } from '../Unit';
import { SpecialOffer } from './SpecialOffer';

const item = { code: 'stone', stage: 6 };

/** Merges three valuable units, which creates an offer beside the result. */
function createOffer(gold: number) {
  const world = new TestWorld({ player: { gold }, units: { '1_1': item, '2_1': item, '5_5': item } });
  world.start();
  world.drag(5, 5, 1, 1);
  world.wait(2000);
  const offer = world.game.map.listAvailableUnits({ code: 'specialoffer' })[0] as Unit | undefined;
  return { world, offer: offer?.findComponent(SpecialOffer) as SpecialOffer };
}

test('an offer sells the merged unit a second time for rubies, once a day', () => {
  const { world, offer } = createOffer(500);
  expect([offer.prize.getKey(), offer.getRubyPrice()]).toEqual(['stone_7', 500]);
  expect(offer.buy()).toBe(true);
  const bought = world.game.map.getUnit(offer.unit.x, offer.unit.y);
  expect([bought, world.player.gold]).toEqual([offer.prize, 0]);
  world.player.setGold(500);
  expect([offer.buy(), offer.getTimeLeft()], 'sold once').toEqual([false, 0]);
  world.restart();
  expect(world.game.map.listAvailableUnits({ code: 'stone', stage: 7 })).toHaveLength(2);
  expect(SpecialOffer.IsAvailable(offer.prize)).toBe(false);
  world.wait(24 * 3_600_000);
  expect(SpecialOffer.IsAvailable(offer.prize)).toBe(true);
});

test('without enough rubies nothing is sold, and the offer disappears after five minutes', () => {
  const { world, offer } = createOffer(499);
  expect(offer.buy()).toBe(false);
  world.wait(5 * 60_000);
  expect(world.game.map.listAvailableUnits({ code: 'specialoffer' })).toEqual([]);
});

test('common units are offered for watching an ad, where ads are available', () => {
  const world = new TestWorld({ player: { level: 2 } });
  const game = world.start();
  const offered = () =>
    ['wood_1', 'wood_2', 'wood_4', 'wood_5', 'king_3', 'king_2', 'coins_2'].filter((key) => {
      const [code = '', stage] = key.split('_');
      return SpecialOffer.IsAvailableForAds(game.createUnit({ code, stage: Number(stage) }));
    });
  expect(offered()).toEqual([]);
  quarvel.rewardedAdsManager.isAvailable = () => true;
  expect(offered()).toEqual(['wood_2', 'wood_4', 'king_2']);
});

test('an offer pays once, even after two ads and after its time is up', () => {
  const { world, offer } = createOffer(0);
  const adverts: (() => void)[] = [];
  quarvel.rewardedAdsManager.loadAndPlay = (onWatched) => void adverts.push(onWatched);
  offer.watch();
  offer.watch();
  world.wait(5 * 60_000);
  for (const onWatched of adverts) onWatched();
  expect(world.game.map.listUnits().filter((unit) => unit.equals(offer.prize))).toHaveLength(2);
});
