import { expect, test } from 'vitest';
import type { Window } from '../framework/ui/window/Window';
import { waitFor } from './openGame';
import { Island } from './support/Island';

const readPurse = () => {
  const { coins, wands } = Game.currentGame!;
  return { coins, wands, rubies: quarvel.user.gold, energy: quarvel.lives.amount, level: quarvel.user.level + 1 };
};

/** Names the bottom button of the top window, whose caption is a price, so that `Island.press` finds it. */
async function nameButton({ page }: Island, adviceTarget: string): Promise<void> {
  await waitFor(page, () => (quarvel.windows.currentWindow() as Window | undefined)?.buttons);
  await page.evaluate((name) => {
    Object.assign((quarvel.windows.currentWindow() as Window).buttons!.children[0]!, { adviceTarget: name });
  }, adviceTarget);
}

test('a hero’s order costs fruit and rubies and pays soldiers', async () => {
  const island = await Island.open([]);
  await island.page.evaluate(() => {
    const { harvested, orders } = Game.currentGame!;
    orders.makers[0]!.order();
    harvested.add('wheat', 1);
  });
  await island.tap({ x: 32, y: 40 });
  await island.press('messages:OrdersWindow.button.make');
  await nameButton(island, 'buy');
  await island.press('buy');
  await island.press('messages:OrdersWindow.button.claim');
  const findSoldier = async () => Object.entries(await island.listUnits()).find(([, key]) => key === 'wands_0')?.[0];
  await expect.poll(findSoldier).toBeDefined();
  const [x, y] = (await findSoldier())!.split(',').map(Number);
  await island.tap({ x: x!, y: y! });
  await expect.poll(() => island.page.evaluate(readPurse)).toMatchObject({ wands: 5, rubies: 997 });
});

test('the window of a new level pays once, also after several taps', async () => {
  const island = await Island.open([], { level: 1 });
  await island.rest();
  await island.page.evaluate(() => Game.currentGame!.addExp(25));
  await island.press('messages:Claim');
  await island.page.mouse.click(330, 180);
  const paid = { level: 2, coins: 250, rubies: 1005 };
  await expect.poll(() => island.page.evaluate(readPurse)).toMatchObject(paid);
  await island.rest();
  expect(await island.page.evaluate(readPurse)).toMatchObject(paid);
});

test('a reward window pays everything once, closed by its button or by a tap outside', async () => {
  const island = await Island.open([]);
  await island.page.evaluate(() => {
    const reward = { gold: 10, coins: 10, unit: { code: 'wheat', stage: 1, amount: 2 } };
    Object.assign(globalThis, {
      openReward: () =>
        quarvel.metha.display({
          focus: 'reward',
          action: quarvel.metha.showWindow('RewardWindow', { reward }),
        }),
    });
  });
  const openReward = async () => {
    await island.rest();
    await island.page.evaluate('openReward()');
  };
  await openReward();
  await island.press('messages:Claim');
  await openReward();
  await waitFor(island.page, () => quarvel.windows.isActive());
  // The window ignores taps outside while it opens.
  const tapBeside = async () => {
    await island.page.mouse.click(20, 180);
    return island.page.evaluate(() => quarvel.windows.isActive());
  };
  await expect.poll(tapBeside).toBe(false);
  await island.rest();
  expect(await island.page.evaluate(readPurse)).toMatchObject({ rubies: 1040, coins: 120 });
  expect(Object.values(await island.listUnits())).toEqual(Array(4).fill('wheat_1'));
});
