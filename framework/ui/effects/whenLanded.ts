import type { Node } from '../../../engine';
import { noop } from '../../core/noop';

/** Calls back once: when the flying node lands, or earlier when it is taken off the scene and never will. */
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
