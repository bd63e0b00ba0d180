import type { Node } from '../../../engine';
import { noop } from '../../core/noop';

/** Returns a function that calls back once. It also calls back when the flying node is removed from the scene. */
export function whenLanded(node: Node, callback: () => void = noop): () => void {
  let waiting: (() => void) | undefined = callback;
  const land = () => {
    const call = waiting;
    waiting = undefined;
    call?.();
  };
  node.registerCleanupCallback(land);
  return land;
}
