import type { Node } from '../../../engine';

/**
 * Nodes on the screen that rewards fly to, by name: counters such as `CoinsItem`, and side icons such as `orders`.
 * Nodes add themselves with `registerTarget`.
 */
export const flightTargets: Record<string, Node | undefined> = {};
