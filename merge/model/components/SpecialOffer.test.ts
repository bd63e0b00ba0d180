import { expect, test } from 'vitest';
import { quarvel } from '../../../framework/quarvel';
import { TestWorld } from '../testing/TestWorld';
import type { Unit } from '../Unit';
import { SpecialOffer } from './SpecialOffer';

const item = { code: 'stone', stage: 6 };

/** Merges three precious things; the offer stands beside the new one. */
function createOffer(gold: number) {
  const world = new TestWorld({ player: { gold }, units: { '1_1': item, '2_1': item, '5_5': item } });
  world.start();
  world.drag(5, 5, 1, 1);
  world.wait(2000);
  const offer = world.game.map.listAvailableUnits({ code: 'specialoffer' })[0] as Unit | undefined;
  return { world, offer: offer?.findComponent(SpecialOffer) as SpecialOffer };
}

test('the same precious unit once more, for rubies, once a day', () => {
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

test('with too few rubies nothing happens, and after five minutes the offer goes', () => {
  const { world, offer } = createOffer(499);
  expect(offer.buy()).toBe(false);
  world.wait(5 * 60_000);
  expect(world.game.map.listAvailableUnits({ code: 'specialoffer' })).toEqual([]);
});

test('everyday things are offered for an advert, where there is one', () => {
  const world = new TestWorld({ player: { level: 2 } });
  const game = world.start();
  const offered = () =>
    ['wood_1', 'wood_2', 'wood_4', 'wood_5', 'king_3', 'king_2', 'coins_2'].filter((key) => {
      const [code, stage] = key.split('_');
      return SpecialOffer.IsAvailableForAds(game.createUnit({ code, stage: Number(stage) }));
    });
  expect(offered()).toEqual([]);
  quarvel.rewardedAdsManager.isAvailable = () => true;
  expect(offered()).toEqual(['wood_2', 'wood_4', 'king_2']);
});

test('who watches two adverts for an offer, and longer than it stands, gets what it promised once', () => {
  const { world, offer } = createOffer(0);
  const adverts: (() => void)[] = [];
  quarvel.rewardedAdsManager.loadAndPlay = (onWatched) => void adverts.push(onWatched);
  offer.watch();
  offer.watch();
  world.wait(5 * 60_000);
  for (const onWatched of adverts) onWatched();
  expect(world.game.map.listUnits().filter((unit) => unit.equals(offer.prize))).toHaveLength(2);
});
