import { engineHooks } from '../hooks';
import type { Node } from '../nodes/Node';
import type { Action } from './Action';
import { instant } from './instant';

/** Calls a function at the next step of the node's actions, never synchronously. */
export function call(callback: (node: Node) => void): Action {
  if (typeof callback !== 'function') engineHooks.report(new Error('no call method on CallFunc function'));
  return instant((node) => callback?.(node));
}
