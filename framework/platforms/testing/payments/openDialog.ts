import type { Outcome, PaymentWorld } from './FakePaymentSdk';

let orders = 0;

/**
 * Opens the payment dialog. The player is charged once, even when the SDK repeats its answer: `key` is the product, and
 * the purchase stays in `unfinished` until it is confirmed.
 */
export function openDialog(world: PaymentWorld, key: string, answer: (outcome: Outcome, id: string) => void): void {
  if (world.isBroken) throw new Error('SDK');
  const id = `${key} ${++orders}`;
  let isCharged = false;
  world.end = (outcome) => {
    if (outcome === 'paid' && !isCharged) world.unfinished.push(id);
    isCharged ||= outcome === 'paid';
    if (!world.isPageClosed) answer(outcome, id);
  };
}

/** The same for SDKs with promises. */
export const askInDialog = async (world: PaymentWorld, key: string): Promise<string> =>
  new Promise((resolve, reject) =>
    openDialog(world, key, (outcome, id) => (outcome === 'paid' ? resolve(id) : reject({ code: outcome }))),
  );

export function finish(world: PaymentWorld, id = world.unfinished[0] ?? ''): void {
  world.unfinished = world.unfinished.filter((other) => other !== id);
}

export const keyOf = (id: string): string => id.split(' ')[0]!;
