/*
 * Plays a long day of shopping on one island and checks the purse, the units and the stock after
 * reloads. The steps build on one another, so each expected purse is the previous one plus or
 * minus the latest purchases. Buttons without a caption are found by small functions that run in
 * the page, while the other buttons are pressed by their names. At the end the clock moves ahead,
 * and only the stock may differ.
 */
import { expect, test } from 'vitest';
import type { Node } from '../engine';
import { waitFor } from './openGame';
import { Island } from './support/Island';
import { pressPart, tileButton } from './support/pressPart';

const stall = { x: 33, y: 44 };
/** Three houses to merge. The special offer then sells another one like the result. */
const houses = [33, 34, 36].map((x) => ({ code: 'wood', stage: 5, x, y: 43 }));

/** Rounds to tens: the energy may have refilled by one during the test. */
const readPurse = () => ({
  coins: Game.currentGame!.coins,
  rubies: quarvel.user.gold,
  energy: Math.floor(quarvel.lives.amount / 10) * 10,
});

/**
 * `pressPart` puts the source of such a finder into the page and labels the button with the
 * finder's name. A finder therefore needs a name and can't use other values of this module.
 */
const wayOut = (window: { closeButton: Node }) => window.closeButton;
const crate = (window: { crates: Node[] }) => window.crates[4];
const offer = (window: { offerButtons: Node[] }) => window.offerButtons[0];

test('purchases of a whole day survive reloads, and sold-out goods return at their time', async () => {
  const island = await Island.open([...houses, { ...stall, code: 'fruitshop', stage: 0 }], { level: 5, coins: 700 });
  const { page } = island;
  // Polls, because a purchase reaches the purse some time after the press.
  const expectPurse = (purse: object) => expect.poll(() => page.evaluate(readPurse)).toEqual(purse);
  const openEnergyShop = async () => {
    await island.rest();
    await island.press('LivesItem');
  };

  // A beginner without energy gets free energy, also after a reload in between.
  await island.rest();
  await page.evaluate(() => {
    quarvel.lives.setAmount(0);
    Game.currentGame!.counter.setTimeout(() => {}, 0);
  });
  await waitFor(page, () => quarvel.forces.isRunningForce());
  await island.reload();
  await waitFor(page, () => quarvel.forces.isRunningForce());
  await island.press('LivesItem');
  await pressPart(island, tileButton, 'buyEnergy350');
  await expectPurse({ coins: 700, rubies: 1000, energy: 30 });

  // The first crate has the highest prize. The page reloads during its animation.
  await openEnergyShop();
  await pressPart(island, tileButton, 'energyLottery');
  await waitFor(page, () => quarvel.windows.currentWindow()?.name === 'EnergyLotteryWindow');
  await pressPart(island, crate);
  // The lottery adds 100 to the 30 energy from before. The purse is checked before the reload, so
  // the prize is already counted while the animation runs.
  await expectPurse({ coins: 700, rubies: 1000, energy: 130 });
  await island.reload();

  await openEnergyShop();
  // The tile that gave free energy before now takes its price: 700 - 350 leaves 350 coins.
  await pressPart(island, tileButton, 'buyEnergy350');
  await expectPurse({ coins: 350, rubies: 1000, energy: 220 });

  await island.tap(stall);
  // With "about", the finder returns the button that explains the sacks instead of the one that
  // buys them. The first `wayOut` closes that explanation, the second one the shop.
  await pressPart(island, tileButton, 'sacks_0 about');
  await waitFor(page, () => quarvel.windows.currentWindow()?.name === 'ChestPrizeProbWindow');
  await pressPart(island, wayOut);
  for (const key of ['sacks_0', 'sacks_2', 'sacks_2']) await pressPart(island, tileButton, key);
  await pressPart(island, wayOut);

  await island.carry({ x: 36, y: 43 }, { x: 34, y: 43 });
  const findOffer = async () => Object.entries(await island.listUnits()).find(([, key]) => key === 'specialoffer_0');
  await expect.poll(findOffer).toBeDefined();
  // The offer's cell isn't known in advance, so it is read from the key of the list: "35,43"
  // becomes x 35 and y 43.
  const [x, y] = (await findOffer())![0].split(',').map(Number);
  await island.tap({ x: x!, y: y! });
  await pressPart(island, offer);

  await island.rest();
  await island.press('UnitsLibraryIcon');
  await waitFor(page, () => quarvel.windows.currentWindow()?.name === 'UnitsLibraryWindow');

  const readStock = () => {
    const { unitsShop, energyLottery } = Game.currentGame!;
    const shop = unitsShop[3]!;
    shop.init();
    const sacks = shop.generateProducts().slice(0, 2);
    return { sacks: sacks.map(({ left }) => left), crates: energyLottery.isReady() };
  };
  const expectGoods = async () => {
    // The sacks and the offer together cost 300 coins, from 350 to 50, and 300 rubies, from 1000
    // to 700.
    await expectPurse({ coins: 50, rubies: 700, energy: 220 });
    const units = Object.values(await island.listUnits()).sort();
    // The three houses have merged into one `wood_6`, and the offer has added the other.
    expect(units).toEqual(['fruitshop_0', 'sacks_0', 'sacks_2', 'sacks_2', 'wood_6', 'wood_6']);
  };
  await island.reload();
  await expectGoods();
  expect(await page.evaluate(readStock)).toEqual({ sacks: [0, 1], crates: false });

  // Sets the clock five hours ahead, but only from the next load on, hence the reload. The saved
  // `now` keeps the new function from calling itself.
  await page.addInitScript('{ const { now } = Date; Date.now = () => now() + 5 * 3_600_000; }');
  await island.reload();
  await expectGoods();
  // The full stock is 1 and 3. One of the first and two of the second were bought, which left 0
  // and 1 before the clock moved.
  expect(await page.evaluate(readStock)).toEqual({ sacks: [1, 3], crates: true });
});
