import type { Node } from '../nodes/Node';
import { treeOrder } from '../nodes/treeOrder';
import { rankNodes } from './rankNodes';

export interface Listening {
  remove(): void;
}

/** A listener with its node or its fixed priority. */
export interface Listener<H> {
  readonly target: Node | number;
  readonly handlers: H;
  rank: number;
  isRemoved: boolean;
}

const lists: ListenerList<never>[] = [];

/**
 * Listeners in calling order: negative fixed priorities, nodes from front to back, positive fixed priorities. Listeners
 * of one node keep the order of their creation.
 */
export class ListenerList<H> {
  private listeners: Listener<H>[] = [];
  private readonly nodes = new Set<Node>();
  private version = -1;

  constructor() {
    lists.push(this as unknown as ListenerList<never>);
  }

  add(target: Node | number, handlers: H): Listening {
    const listener = { target, handlers, rank: 0, isRemoved: false };
    if (typeof target !== 'number') this.nodes.add(target);
    // Copies the array, because the old one may be iterated now.
    this.listeners = [...this.listeners, listener];
    this.version = -1;
    return { remove: () => this.remove((other) => other === listener) };
  }

  forget(node: Node): void {
    if (this.nodes.delete(node)) this.remove(({ target }) => target === node);
  }

  /** Returns all listeners in calling order. */
  ordered(): readonly Listener<H>[] {
    if (this.version !== treeOrder.version) this.sort();
    return this.listeners;
  }

  private remove(isMeant: (listener: Listener<H>) => boolean): void {
    this.listeners = this.listeners.filter((listener) => {
      if (isMeant(listener)) listener.isRemoved = true;
      return !listener.isRemoved;
    });
  }

  private sort(): void {
    const ranks = rankNodes(this.nodes);
    for (const listener of this.listeners) {
      const { target } = listener;
      // Nodes outside the scene come after all others.
      listener.rank = typeof target === 'number' ? 0 : (ranks.get(target) ?? 0);
    }
    this.listeners = [...this.listeners].sort((a, b) => priorityOf(a) - priorityOf(b) || b.rank - a.rank);
    this.version = treeOrder.version;
  }
}

/** Nodes have priority 0. A fixed priority of 0 comes directly after them. */
function priorityOf({ target }: Listener<unknown>): number {
  if (typeof target !== 'number') return 0;
  return target === 0 ? Number.MIN_VALUE : target;
}

export function forgetListeners(node: Node): void {
  for (const list of lists) list.forget(node);
}
