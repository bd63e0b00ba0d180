import { type Node, scheduler } from '../../../engine';

/** Milliseconds of a frame that may go into making things. */
const budget = 6;

/**
 * Makes many things without a halt on the screen: some now, and some more in every frame while the owner lives.
 * What the player sees first should come first.
 */
export function overFrames(owner: Node, count: number, make: (index: number) => void): void {
  let next = 0;
  const makeSome = () => {
    const end = performance.now() + budget;
    while (next < count && performance.now() < end) make(next++);
    if (next === count) more.cancel();
  };
  const more = scheduler.schedule(makeSome);
  owner.registerCleanupCallback(() => more.cancel());
  makeSome();
}
