import { beforeAll, expect, test, vi } from 'vitest';
import { director } from '../../../engine';
import { finger } from '../../../engine/testing/startEngine';
import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import { Button } from '../../ui/buttons/Button';
import { startToolkit } from '../../ui/testing/startToolkit';
import type { ProductRow } from '../ProductRow';

import { TileModel } from '../tiles/TileModel';
import { TileButton } from './TileButton';
import { UseGoldButton } from './UseGoldButton';

let log: string[];

/** Takes `amount` when the purse holds enough, and logs it. */
const purse = (currency: string, content: number) => (amount: number) => {
  if (amount > 0 && amount <= content) log.push(`${amount} ${currency}`);
  return amount <= content;
};

beforeAll(async () => {
  director.pause();
  await startToolkit({ width: 1334, height: 750 });
  Object.assign(quarvel, {
    user: { takeGold: purse('rubies', 20) },
    eventLogger: { logEvent: (name: string, { amount }: { amount: number }) => log.push(`${name} ${amount}`) },
    // The coin mission is running: prices may be paid in coins.
    missionManager: { findByType: () => ({ isRunning: () => true }) },
  });
  Object.assign(levels, { currentGame: { takeCoins: purse('coins', 60) } });
});

test.each([
  { sale: 'for rubies', options: { price: 10 }, result: ['10 rubies', 'buy_ruby 10', 'bought'] },
  {
    sale: 'for coins while the coin mission runs',
    options: { price: 10, canCoins: true },
    result: ['50 coins', 'buy_coins 50', 'bought'],
  },
  { sale: 'for free', options: { price: 0, canCoins: true }, result: ['bought'] },
  { sale: 'not with too few rubies', options: { price: 30 }, result: [] },
  { sale: 'not with too few coins', options: { price: 20, canCoins: true }, result: [] },
  { sale: 'not when the filter refuses', options: { price: 10, filter: () => false }, result: [] },
])('the button sells $sale', ({ options, result }) => {
  log = [];
  new UseGoldButton({ ...options, eventName: 'buy_ruby', onClicked: () => log.push('bought') }).action();
  expect(log).toEqual(result);
});

const buy = () => log.push('bought');
const createTileButton = () => {
  const model = Object.assign(new TileModel({ price: 10 } as ProductRow), { isAvailable: () => true });
  return new TileButton(model, { onClicked: buy, button_images: Button.Images.button_blue });
};

test.each([
  { button: 'a price', create: () => new UseGoldButton({ price: 10, onClicked: buy }) },
  { button: "a shop tile's price", create: createTileButton },
  {
    button: 'a free offer in the place of another button',
    create: () => new UseGoldButton({ price: 0, needsReading: true, onClicked: buy }),
  },
])("a double tap doesn't press $button that has just appeared", async ({ create }) => {
  log = [];
  const scene = await startToolkit({ width: 1334, height: 750 });
  const button = create();
  button.setPosition(500, 500);
  scene.addChild(button);
  const tap = () => {
    const { x, y } = button.parent!.convertToWorldSpace(button.getPosition());
    finger('down', x, y);
    finger('up', x, y);
  };
  tap();
  expect(log).toEqual([]);
  const touchedAt = vi.spyOn(Event.prototype, 'timeStamp', 'get');
  // A slow device takes the second tap only after a second.
  touchedAt.mockReturnValue(performance.now());
  const clock = vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 1000);
  tap();
  clock.mockRestore();
  expect(log).toEqual([]);
  touchedAt.mockReturnValue(performance.now() + 1000);
  tap();
  touchedAt.mockRestore();
  expect(log).toContain('bought');
});
