import { type Node, scheduler } from '../../../engine';

/** Time for creating nodes in each frame, in milliseconds. */
const budget = 6;

/**
 * Creates many nodes without blocking: some at once, the others over the next frames, while the owner exists. Create
 * the visible ones first.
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
