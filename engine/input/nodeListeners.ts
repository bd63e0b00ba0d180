import type { Node } from '../nodes/Node';
import { rankNodes } from './rankNodes';

export interface Listening {
  remove(): void;
}

interface Entry<H> {
  target: Node | number;
  handlers: H;
  rank: number;
}

const lists: ListenerList<unknown>[] = [];

/**
 * Who hears an event, in this order: fixed priorities below zero, nodes from the front to the back, fixed priorities
 * above zero. Listeners of one node go in the order in which they were made.
 */
export class ListenerList<H> {
  private entries: Entry<H>[] = [];
  private isSorted = true;

  constructor() {
    lists.push(this as ListenerList<unknown>);
  }

  add(target: Node | number, handlers: H): Listening {
    const entry = { target, handlers, rank: 0 };
    // A new list each time: one that is being walked stays as it is.
    this.entries = [...this.entries, entry];
    this.isSorted = false;
    return {
      remove: () => {
        this.entries = this.entries.filter((other) => other !== entry);
      },
    };
  }

  forget(node: Node): void {
    if (this.entries.some(({ target }) => target === node))
      this.entries = this.entries.filter(({ target }) => target !== node);
  }

  nodesMoved(): void {
    this.isSorted = false;
  }

  has(entry: Entry<H>): boolean {
    return this.entries.includes(entry);
  }

  /** Those that can hear an event now. */
  ordered(): readonly Entry<H>[] {
    if (!this.isSorted) this.sort();
    return this.entries;
  }

  private sort(): void {
    const nodes = new Set<Node>();
    for (const { target } of this.entries) if (typeof target !== 'number' && target.running) nodes.add(target);
    const ranks = rankNodes(nodes);
    for (const entry of this.entries) {
      // A node's rank is above zero; what isn't in the scene comes after all nodes that are.
      entry.rank = typeof entry.target === 'number' ? 0 : (ranks.get(entry.target) ?? 0);
    }
    this.entries = [...this.entries].sort((a, b) => groupOf(a) - groupOf(b) || b.rank - a.rank);
    this.isSorted = true;
  }
}

/** A priority of 0 would stand among the nodes; it counts as one behind them. */
const groupOf = ({ target }: Entry<unknown>): number =>
  typeof target !== 'number' ? 0 : target < 0 ? target : target + Number.MIN_VALUE;

/** The order of the nodes has changed: listeners are sorted anew before the next event. */
export function listenersMoved(): void {
  for (const list of lists) list.nodesMoved();
}

export function forgetListeners(node: Node): void {
  for (const list of lists) list.forget(node);
}
