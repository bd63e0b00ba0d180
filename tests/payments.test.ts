/*
 * Buys a pack, a subscription and rubies one after another in a single session and compares the
 * purse after each reward. Two reloads cut in: one before the subscription's reward is claimed,
 * one after rubies were spent. The amounts build on each other, so a changed step shifts the
 * expected purses after it.
 */
import { expect, test } from 'vitest';
import type { Node } from '../engine';
import { waitFor } from './openGame';
import { acceptQuestions } from './support/acceptQuestions';
import { Island } from './support/Island';
import { pressPart, tileButton } from './support/pressPart';

/** A button with a price, by its place in the window. */
const priceButton = (window: { window: Node }, place: string): Node | undefined => {
  // Nodes are collected in the order of the walk through the window, so place 0 is the first
  // button with content.
  const buttons: Node[] = [];
  window.window.runForAllChildren((node: Node & { settings?: { content?: Node } }) => {
    if (node.settings?.content) buttons.push(node);
  });
  return buttons[Number(place)];
};

/**
 * Energy is rounded down to tens: 274 reads as 270, so small changes don't matter.
 */
const readPurse = () => ({
  rubies: quarvel.user.gold,
  energy: Math.floor(quarvel.lives.amount / 10) * 10,
  workers: Game.currentGame!.workers.regular.length,
  chests: Game.currentGame!.map.listAvailableUnits().filter(({ code }) => code === 'treasure').length,
});

test('rubies, a pack and a subscription are bought, and the daily reward waits after a restart', async () => {
  // On a developer's machine the fake store asks whether the payment succeeds.
  const island = await Island.open([], { build: { source: 'facebook' } });
  const { page } = island;
  // The answers must be ready before the first purchase; the list of questions is counted at the
  // end.
  const questions = await acceptQuestions(page);
  const expectWindow = (name: string) =>
    expect.poll(() => page.evaluate(() => quarvel.windows.currentWindow()?.name)).toBe(name);
  const expectPurse = (purse: object) => expect.poll(() => page.evaluate(readPurse)).toEqual(purse);
  const takeReward = async () => {
    await expectWindow('purchaserewardwindow');
    await island.press('messages:OK');
  };

  const requests = await page.evaluate(() => performance.getEntriesByType('resource').map(({ name }) => name));
  expect(requests.filter((address) => address.includes('storeServices'))).toHaveLength(1);

  // From level 6 on both offers open by themselves.
  await page.evaluate(() => {
    quarvel.user.level = 5;
    quarvel.user.save();
    quarvel.metha.trigger();
  });
  await expectWindow('packwindow');
  await pressPart(island, priceButton, '0');
  await takeReward();
  await expectPurse({ rubies: 1050, energy: 270, workers: 2, chests: 0 });
  await expectWindow('SubscriptionWindow');
  await pressPart(island, priceButton, '0');
  await expectWindow('subscriptionrewardwindow');

  // The reward is still unclaimed here and must be offered again. Claiming it adds 100 energy, a
  // worker and a chest.
  await island.reload();
  await expectWindow('SubscriptionWindow');
  await island.press('messages:OK');
  await expectWindow('subscriptionrewardwindow');
  await island.press('messages:Claim');
  await expectPurse({ rubies: 1050, energy: 370, workers: 3, chests: 1 });

  await island.rest();
  await island.press('GoldItem');
  await pressPart(island, tileButton, 'gold500');
  await takeReward();
  await expectPurse({ rubies: 1250, energy: 370, workers: 3, chests: 1 });
  // The call is repeated until it succeeds, and 1250 less 250 leaves 1000.
  await waitFor(page, () => quarvel.user.takeGold(250));
  // Gives the page time to store the spending before the reload.
  await page.evaluate(() => new Promise((resolve) => setTimeout(resolve, 1500)));
  await island.reload();
  await expectPurse({ rubies: 1000, energy: 370, workers: 3, chests: 1 });
  // One question for each purchase: the reloads must not start another.
  expect(questions.filter((text) => text.startsWith('Buying?'))).toHaveLength(3);
});
