import '../../framework/platforms/testing/payments/fakePage';
import { vi } from 'vitest';
import { Dice } from '../../framework/core/testing/Dice';
import { ONE_MINUTE } from '../../framework/core/time/durations';
import { paymentSdks } from '../../framework/platforms/testing/payments';
import { Buyer } from '../../framework/platforms/testing/payments/Buyer';
import type { FakePaymentSdk } from '../../framework/platforms/testing/payments/FakePaymentSdk';
import type { Dialog } from '../../framework/platforms/testing/payments/PaymentWorld';
import { handClock } from '../../merge/model/testing/handClock';
import { report } from '../report';
import { silently } from '../silently';

const SEEDS = 100;
const PRODUCTS = ['gold500', 'gold1800', 'gold3800', 'gold6000', 'gold25000'];
/** In seconds. */
const PAUSES = [0, 0.1, 0.3, 1, 1, 3, 3, 10, 70];

type Trial = (buyer: Buyer) => Promise<void>;
/** Returns a fault, if any, with the story that led to it. */
type Try = (name: string, seed: number, trial: Trial) => Promise<string | undefined>;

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
 * After a failure, platforms without order ids can take two payments for one product as the same, or a payment on the
 * second device for an older one on the first. The later payment is then lost: players avoid these cases here, so the
 * trials don't cover them.
 */
const chooseProduct = ({ payments, sdk }: Buyer, hasFailed: boolean, random: Dice) => {
  const isSold = (key: string) => payments.dialogs.some((dialog) => dialog.key === key);
  return random.choose(PRODUCTS.filter((key) => !hasFailed || sdk.reportsOnly !== 'products' || !isSold(key)));
};
const canChangeDevice = ({ sdk }: Buyer, hasFailed: boolean) => !hasFailed || sdk.reportsOnly !== 'existence';

/** Buys on two devices and as two players, while the server fails and the page is killed. */
const buyAtRandom =
  (random: Dice): Trial =>
  async (buyer) => {
    let hasFailed = false;
    const buy = async () => {
      const product = chooseProduct(buyer, hasFailed, random);
      if (product) buyer.buy(product);
      await buyer.wait(random.choose(PAUSES)!);
      if (random.random(4)) await useDialog(buyer, random);
    };
    const use = () => useDialog(buyer, random);
    const close = () => buyer.closeWindows();
    await buyer.play(10);
    for (let visits = random.random(2, 5); visits > 0; visits--) {
      buyer.line.isBad = random.random(3) === 0;
      if (buyer.line.isBad) buyer.note('the server fails');
      hasFailed ||= buyer.line.isBad;
      for (let act = 0; act < 6; act++) {
        await random.choose([buy, buy, buy, use, close, close])!();
        await buyer.play(random.choose(PAUSES)!);
      }
      const goesToOther = random.random(3) === 0 && canChangeDevice(buyer, hasFailed);
      if (random.random(2)) await buyer.crash({ goesToOther });
      else if (!buyer.payments.isInApp && random.random(4) === 0)
        await buyer.changePlayer(random.choose(['ann', 'bob'])!);
      else await buyer.leave({ goesToOther });
    }
  };

const buyOnce: Trial = async (buyer) => {
  await buyer.play(10);
  buyer.buy('gold500');
  await buyer.wait(1);
  const [dialog] = buyer.payments.dialogs;
  dialog!.pay();
  await buyer.wait(1);
  dialog!.answer('paid');
  // A kill at this moment must not lose the payment, even if nothing is stored.
  buyer.steps.add(buyer.time + 1);
  await buyer.wait(1);
  buyer.closeWindows();
  await buyer.wait(70);
};

/** Buys once, and kills the page after each change of local storage or the server. */
async function killAtEachStep(run: Try): Promise<(string | undefined)[]> {
  const steps = new Set<number>();
  const faults = [
    await run('one purchase', 1, async (buyer) => {
      await buyOnce(buyer);
      for (const step of buyer.steps) steps.add(step);
    }),
  ];
  for (const end of steps)
    for (const goesToOther of [false, true]) {
      const kill: Trial = async (buyer) => {
        buyer.end = end;
        await buyOnce(buyer).catch(() => {});
        buyer.end = Number.POSITIVE_INFINITY;
        await buyer.crash({ goesToOther });
      };
      faults.push(await run(`one purchase, killed after ${end} ms`, 1, kill));
    }
  return faults;
}

async function torture(sdk: FakePaymentSdk, seeds: readonly number[]): Promise<void> {
  let payments = 0;
  const run: Try = async (name, seed, trial) => {
    const buyer = new Buyer(sdk, seed);
    const fault = await trial(buyer)
      .then(() => buyer.settle())
      .catch(({ stack }: Error) => stack);
    payments += buyer.payments.orders.length;
    return fault && [`${name}: ${fault}`, ...buyer.story].join('\n      ');
  };
  const faults = await silently(async () => {
    const found = seeds.length > 1 ? await killAtEachStep(run) : [];
    for (const seed of seeds) {
      const random = new Dice(seed);
      Math.random = () => random.nextDouble();
      found.push(await run(`seed ${seed}`, seed, buyAtRandom(random)));
    }
    return found.filter((fault) => fault !== undefined && fault !== '') as string[];
  });
  // The shortest story explains most.
  faults.sort((one, other) => one.length - other.length);
  report(`${sdk.source}: ${payments} payments`, faults);
}

/**
 * Buys from the fakes of all platforms. In the end, each payment must have brought its product exactly once, on both
 * devices and on the server. `npm run torture payments ios 17` repeats one platform, or one of its stories.
 */
export async function run(): Promise<void> {
  const words = process.argv.slice(3);
  const seed = Number(words.at(-1));
  const seeds = seed ? [seed] : Array.from({ length: SEEDS }, (_, index) => index + 1);
  const wanted = paymentSdks.filter(({ source }) => words.includes(source));
  for (const sdk of wanted.length > 0 ? wanted : paymentSdks) await torture(sdk, seeds);
  handClock.release();
  vi.unstubAllGlobals();
}
