import '../../framework/platforms/testing/payments/fakePage';
import { vi } from 'vitest';
import { Dice } from '../../framework/core/testing/Dice';
import { ONE_MINUTE } from '../../framework/core/time/durations';
import { paymentSdks } from '../../framework/platforms/testing/payments';
import { Buyer, type Place } from '../../framework/platforms/testing/payments/Buyer';
import { endAtEachStep } from '../../framework/platforms/testing/payments/endAtEachStep';
import type { FakePaymentSdk } from '../../framework/platforms/testing/payments/FakePaymentSdk';
import type { Dialog } from '../../framework/platforms/testing/payments/PaymentWorld';
import { quarvel } from '../../framework/quarvel';
import { handClock } from '../../merge/model/testing/handClock';
import { report } from '../report';
import { silently } from '../silently';

const SEEDS = 100;
const PRODUCTS = ['gold500', 'gold1800', 'gold3800', 'gold6000', 'gold25000'];
const PLACES: readonly Place[] = ['game', 'game', 'mine', 'battle', 'chat'];
/** In seconds. */
const PAUSES = [0, 0.1, 0.3, 1, 1, 3, 3, 10, 70];

/** The player pays or cancels in one of the latest dialogs. The game gets the result once, late, twice or never. */
async function useDialog(buyer: Buyer, random: Dice): Promise<void> {
  const { dialogs, isInApp } = buyer.payments;
  // A portal's dialog covers the game, so players can't leave it open and buy something else.
  const isPresent = ({ openedAt }: Dialog) => isInApp || Date.now() - openedAt < ONE_MINUTE;
  const dialog = random.choose(dialogs.slice(-3).filter(isPresent));
  if (!dialog || dialog.isClosed || dialog.order?.reportedAt) return;
  const name = `${dialog.key} (dialog ${dialogs.indexOf(dialog) + 1})`;
  if (!dialog.order && random.random(4) === 0) {
    buyer.note(`cancels ${name}`);
    // In a phone's store, a parent may approve the payment later.
    dialog.isClosed = !isInApp;
    dialog.answer('cancelled');
    return;
  }
  if (!dialog.order) {
    // Players need at least a second to pay.
    await buyer.wait(1);
    buyer.note(`pays for ${name}`);
    dialog.pay();
    await buyer.wait(random.choose([0, 0, 0, 1, 90])!);
  }
  if (random.random(4) === 0) return;
  buyer.note(`the platform confirms ${name}`);
  dialog.answer('paid');
  // Some SDKs repeat their answer.
  if (random.random(4) === 0) dialog.answer('paid');
}

/**
 * A device that was offline can replace newer progress of the other one. Where the server doesn't name the products of
 * payments, the order of an open payment is lost with it, so players finish their uploads there.
 */
const canChangeDevice = ({ sdk }: Buyer) => !sdk.namesNoProducts || !quarvel.synchronizer.hasUnsentChanges();

/** Buys on two devices and as two players, while the server fails and the page is killed. */
const buyAtRandom =
  (random: Dice) =>
  async (buyer: Buyer): Promise<void> => {
    const buy = async () => {
      buyer.buy(random.choose(PRODUCTS)!);
      await buyer.wait(random.choose(PAUSES)!);
      if (random.random(4)) await useDialog(buyer, random);
    };
    const use = () => useDialog(buyer, random);
    const close = () => buyer.closeWindows();
    const go = () => buyer.go(random.choose(PLACES)!);
    await buyer.play(10);
    for (let visits = random.random(2, 5); visits > 0; visits--) {
      buyer.line.isBad = random.random(3) === 0;
      if (buyer.line.isBad) buyer.note('the server fails');
      for (let act = 0; act < 6; act++) {
        await random.choose([buy, buy, buy, use, close, close, go])!();
        await buyer.play(random.choose(PAUSES)!);
      }
      const goesToOther = random.random(3) === 0 && canChangeDevice(buyer);
      if (random.random(2)) await buyer.crash({ goesToOther });
      else if (!buyer.payments.isInApp && random.random(4) === 0)
        await buyer.changePlayer(random.choose(['ann', 'bob'])!);
      else await buyer.leave({ goesToOther });
    }
  };

async function torture(sdk: FakePaymentSdk, seeds: readonly number[]): Promise<void> {
  let payments = 0;
  const faults = await silently(async () => {
    const found = seeds.length > 1 ? await endAtEachStep(sdk) : [];
    for (const seed of seeds) {
      const random = new Dice(seed);
      Math.random = () => random.nextDouble();
      const buyer = new Buyer(sdk, seed);
      const fault = await buyer.findFault(buyAtRandom(random));
      if (fault) found.push(`seed ${seed}: ${fault}`);
      payments += buyer.payments.orders.length;
    }
    return found;
  });
  // The shortest story explains most.
  faults.sort((one, other) => one.length - other.length);
  report(`${sdk.source}: ${payments} payments`, faults);
}

/**
 * Buys from the fakes of all platforms. In the end, each payment must have brought its product exactly once, on both
 * devices and on the server. `npm run torture payments ios 17` repeats one platform, or one of its stories;
 * `npm run torture payments 1001 1500` plays other stories.
 */
export async function run(): Promise<void> {
  const words = process.argv.slice(3);
  const numbers = words.map(Number).filter((number) => number > 0);
  const [first = 1, last = numbers.length > 0 ? first : SEEDS] = numbers;
  const seeds = Array.from({ length: last - first + 1 }, (_, index) => first + index);
  const wanted = paymentSdks.filter(({ source }) => words.includes(source));
  for (const sdk of wanted.length > 0 ? wanted : paymentSdks) await torture(sdk, seeds);
  handClock.release();
  vi.unstubAllGlobals();
}
