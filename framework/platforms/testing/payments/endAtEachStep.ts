import { Buyer } from './Buyer';
import type { FakePaymentSdk } from './FakePaymentSdk';

async function buyOnce(buyer: Buyer): Promise<void> {
  await buyer.play(10);
  buyer.steps.clear();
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
}

/**
 * Buys once to learn when local storage and the server change, and then once for each of these moments: the player
 * leaves or the page dies there, and the game goes on on the same or on the other device. Returns the faults.
 */
export async function endAtEachStep(sdk: FakePaymentSdk): Promise<string[]> {
  let steps: number[] = [];
  const faults = [
    await new Buyer(sdk).findFault(async (buyer) => {
      await buyOnce(buyer);
      steps = [...buyer.steps];
    }),
  ];
  for (const step of steps)
    for (const end of ['crash', 'leave'] as const)
      for (const goesToOther of [false, true]) {
        const buyer = new Buyer(sdk);
        buyer.end = step;
        const fault = await buyer.findFault(async () => {
          await buyOnce(buyer).catch(() => {});
          buyer.end = Number.POSITIVE_INFINITY;
          await buyer[end]({ goesToOther });
        });
        faults.push(fault);
      }
  return faults.filter((fault) => fault !== '');
}
