import { expect, test } from 'vitest';
import type { Node } from '../engine';
import type { ProductRow } from '../framework/store/ProductRow';
import type { UnitKind } from '../merge/model/UnitRecord';
import { waitFor } from './openGame';
import { Island } from './support/Island';

const ent = { x: 35, y: 42 };
const stall = { x: 33, y: 44 };

const readPurse = () => {
  const { coins, energyProducts } = Game.currentGame!;
  return { coins, energy: quarvel.lives.amount, hasBought: energyProducts.getBuyTime('buyEnergy350') > 0 };
};

/** Gives the buttons on the tile of a product a name by which the finger finds them. */
async function findTile({ page }: Island, key: string): Promise<void> {
  await waitFor(page, () => quarvel.windows.currentWindow()?.isBundlesLoaded);
  await page.evaluate((key) => {
    type Part = Node & { forceTarget?: true; tileModel?: { product: ProductRow & { unit?: UnitKind } } };
    const nameButtons = (tile: Node) =>
      tile.runForAllChildren((node: Part & { settings?: object }) => {
        if (node.settings) Object.assign(node, { adviceTarget: node.forceTarget ? `buy ${key}` : `about ${key}` });
      });
    quarvel.windows.currentWindow()!.runForAllChildren((node: Part) => {
      const { key: itemId, unit } = node.tileModel?.product ?? {};
      if ((itemId ?? (unit && `${unit.code}_${unit.stage}`)) === key) nameButtons(node);
    });
  }, key);
}

async function buy(island: Island, key: string): Promise<void> {
  await findTile(island, key);
  await island.press(`buy ${key}`);
}

/** The way out of the top window. */
async function leave(island: Island): Promise<void> {
  await island.page.evaluate(() => {
    const { closeButton } = quarvel.windows.currentWindow() as unknown as { closeButton: Node };
    Object.assign(closeButton, { adviceTarget: 'leave' });
  });
  await island.press('leave');
}

test('a day of trade: energy, three things from the market, and all of it is there the next time', async () => {
  const island = await Island.open(
    [
      { ...ent, code: 'woodsource', stage: 1 },
      { ...stall, code: 'fruitshop', stage: 0 },
    ],
    { level: 10, coins: 700, energy: 0 },
  );
  const { page } = island;
  await island.tap(ent);
  await island.press('energy');
  await buy(island, 'buyEnergy350');
  await expect.poll(() => page.evaluate(readPurse)).toEqual({ coins: 350, energy: 90, hasBought: true });

  await island.tap(stall);
  await findTile(island, 'sacks_0');
  await island.press('about sacks_0');
  await waitFor(page, () => quarvel.windows.currentWindow()?.name === 'ChestPrizeProbWindow');
  await leave(island);
  for (const key of ['sacks_0', 'sacks_2', 'sacks_2']) await buy(island, key);
  await leave(island);
  await island.rest();
  const bought = { coins: 50, energy: 90, hasBought: true };
  const sacks = async () =>
    Object.values(await island.listUnits())
      .filter((key) => key.startsWith('sacks'))
      .sort();
  expect([await page.evaluate(readPurse), await sacks()]).toEqual([bought, ['sacks_0', 'sacks_2', 'sacks_2']]);

  const readStock = () => {
    const shop = Game.currentGame!.unitsShop[3]!;
    shop.init();
    return shop
      .generateProducts()
      .slice(0, 2)
      .map(({ left }) => left);
  };
  await island.reload();
  expect([await page.evaluate(readPurse), await sacks()]).toEqual([bought, ['sacks_0', 'sacks_2', 'sacks_2']]);
  expect(await page.evaluate(readStock)).toEqual([0, 1]);

  await page.addInitScript('{ const { now } = Date; Date.now = () => now() + 5 * 3_600_000; }');
  await island.reload();
  expect(await page.evaluate(readStock)).toEqual([1, 3]);
});
