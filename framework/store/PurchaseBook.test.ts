import '../platforms/testing/payments/fakePage';
import { expect, test, vi } from 'vitest';
import { paymentSdks } from '../platforms/testing/payments';
import { Buyer } from '../platforms/testing/payments/Buyer';
import { endAtEachStep } from '../platforms/testing/payments/endAtEachStep';
import { quarvel } from '../quarvel';

vi.spyOn(console, 'log').mockReturnValue();

const findSdk = (name: string) => paymentSdks.find(({ source }) => source === name)!;

test.each([
  { source: 'yandex', reported: 'orders' },
  { source: 'facebook', reported: 'products' },
])(
  'a purchase arrives once, at whatever step the page ends, on both devices (the platform reports $reported)',
  async ({ source }) => {
    expect(await endAtEachStep(findSdk(source))).toEqual([]);
  },
);

/** Rubies that a purchase brings here. */
const BOUGHT = 1;

const buy = async (buyer: Buyer) => {
  buyer.buy('gold500');
  await buyer.wait(1);
  buyer.payments.dialogs[0]!.end('paid');
  await buyer.wait(2);
  buyer.closeWindows();
  await buyer.play(20);
};

/** Changes the server's copy of the player, as if another device had played on. */
const playElsewhere = ({ line }: Buyer, { gold, tempgoods }: { gold: number; tempgoods?: object }) => {
  const copy = line.server.players.byId.get('ann')!;
  const users = Object(copy.tasks.users);
  Object.assign(copy.tasks, { tempgoods, users: { ...users, gold, progressCompare: users.progressCompare + 5000 } });
  copy.key = 'another device';
};

test.each([
  {
    title: 'is delivered again when newer progress lacks it',
    copy: { gold: 50, tempgoods: { purchases: { list: [] } } },
    gold: 50 + BOUGHT,
  },
  {
    title: "isn't delivered again when an older version has uploaded the progress without the list of deliveries",
    copy: { gold: 50 + BOUGHT, tempgoods: {} },
    gold: 50 + BOUGHT,
  },
])('a confirmed purchase $title', async ({ copy, gold }) => {
  const buyer = new Buyer(findSdk('yandex'));
  await buyer.play(10);
  await buy(buyer);
  playElsewhere(buyer, copy);
  for (let visit = 0; visit < 2; visit++) {
    await buyer.crash();
    await buyer.play(10);
    buyer.closeWindows();
    expect(quarvel.user.gold).toBe(gold);
    await buyer.play(10);
  }
});

test("a guest's confirmed purchase is delivered again after a login to an account of an older version", async () => {
  const buyer = new Buyer(findSdk('android'));
  await buyer.play(10);
  await buyer.beginAsGuest();
  await buyer.play(10);
  await buy(buyer);
  playElsewhere(buyer, { gold: 50 });
  buyer.login();
  await buyer.wait(20);
  buyer.closeWindows();
  expect(quarvel.user.gold).toBe(50 + BOUGHT);
});
