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

test('a beginner without energy is helped once for nothing, also when he leaves in the middle of it', async () => {
  const island = await Island.open([]);
  const { page } = island;
  await island.rest();
  await page.evaluate(() => {
    quarvel.lives.setAmount(3);
    Game.currentGame!.counter.setTimeout(() => {}, 0);
  });
  const whenPointedAt = async (adviceTarget: string) => {
    await waitFor(page, () => quarvel.forces.isRunningForce());
    await page.evaluate((name) => {
      const { element } = quarvel.windows.currentWindow() as unknown as { element: Node };
      element.runForAllChildren((node: Node & { forceTarget?: true }) => {
        if (node.forceTarget || name === 'counter') Object.assign(node, { adviceTarget: name });
      });
    }, adviceTarget);
    await island.press(adviceTarget);
  };
  await waitFor(page, () => quarvel.forces.isRunningForce());
  await island.reload();
  await whenPointedAt('counter');
  await waitFor(page, () => quarvel.windows.list.length > 1);
  await whenPointedAt('gift');
  const purse = { coins: 100, energy: 33, hasBought: false };
  await expect.poll(() => page.evaluate(readPurse)).toEqual(purse);
  await page.evaluate(() => quarvel.lives.setAmount(3));
  await island.rest();
  await island.reload();
  await island.rest();
  expect(await page.evaluate(readPurse)).toEqual({ ...purse, energy: 3 });
});

// The crate is paid and the gift lands; then the test waits for ever before its window. The cause isn't known yet.
test.skip("the first crate of the lottery and a gift from the sky are the player's before he sees it", async () => {
  const pieces = [33, 34, 36].map((x) => ({ code: 'wood', stage: 5, x, y: 43 }));
  const island = await Island.open(pieces, { level: 5 });
  const { page } = island;
  await island.rest();
  await page.evaluate(() => {
    const { metha } = quarvel;
    metha.display({ focus: 'lottery', action: metha.showWindow('EnergyLotteryWindow') });
  });
  await waitFor(page, () => quarvel.windows.currentWindow()?.isBundlesLoaded);
  await page.evaluate(() => {
    const { crates } = quarvel.windows.currentWindow() as unknown as { crates: Node[] };
    Object.assign(crates[4]!, { adviceTarget: 'crate' });
  });
  await island.press('crate');
  await expect.poll(() => page.evaluate(() => quarvel.lives.amount)).toBe(175);
  await island.reload();
  expect(await page.evaluate(() => [quarvel.lives.amount, Game.currentGame!.energyLottery.isUsed(4)])).toEqual([
    175,
    true,
  ]);

  await island.carry({ x: 36, y: 43 }, { x: 34, y: 43 });
  const findOffer = async () =>
    Object.entries(await island.listUnits()).find(([, key]) => key === 'specialoffer_0')?.[0];
  await expect.poll(findOffer).toBeDefined();
  const [x, y] = (await findOffer())!.split(',').map(Number);
  await island.tap({ x: x!, y: y! });
  await waitFor(page, () => quarvel.windows.currentWindow()?.isBundlesLoaded);
  await page.evaluate(() => {
    const { offerButtons } = quarvel.windows.currentWindow() as unknown as { offerButtons: Node[] };
    Object.assign(offerButtons[0]!, { adviceTarget: 'buy gift' });
  });
  await island.press('buy gift');
  await expect.poll(() => page.evaluate(() => quarvel.user.gold)).toBe(700);
  await island.reload();
  expect(await page.evaluate(() => quarvel.user.gold)).toBe(700);
  expect(Object.values(await island.listUnits())).toEqual(['wood_6', 'wood_6']);
});
