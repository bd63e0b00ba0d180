import { expect, test } from 'vitest';
import { Forces } from '../../framework/flow/forces/Forces';
import { quarvel } from '../../framework/quarvel';
import { Product } from '../../framework/store/Product';
import { TileModel } from '../../framework/store/tiles/TileModel';
import { VirtualProducts } from '../../framework/store/VirtualProducts';
import { islandProducts } from '../economy/shop/islandProducts';
import { TestWorld } from '../model/testing/TestWorld';
import { needsHelpWithEnergy } from './helpWithEnergy';

test('players up to level 7 get help when energy runs low, until they have taken the free energy', () => {
  const world = new TestWorld({ player: { level: 6 } });
  world.start();
  quarvel.forces = new Forces();
  quarvel.lives.setMaxAmount(80);
  const isHelped = (level: number, energy: number) => {
    world.player.level = level;
    quarvel.lives.setAmount(energy);
    return needsHelpWithEnergy();
  };
  expect([isHelped(6, 8), isHelped(6, 7), isHelped(7, 7)]).toEqual([false, true, false]);
  Object.assign(VirtualProducts, islandProducts);
  const gift = TileModel.Create({ ...Product.Create('buyEnergy350'), price: 0, reward: 30 });
  const coins = world.game.coins;
  expect(gift.buy(() => {})).toBe(true);
  expect([quarvel.lives.amount, world.game.coins, world.game.energyProducts.save()]).toEqual([37, coins, {}]);
  expect(isHelped(6, 7)).toBe(false);
});
