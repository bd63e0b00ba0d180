type Callback = (...args: unknown[]) => void;

/** Ends a subscription. */
export interface Subscription {
  clear(): void;
}

/** A node or another object that ends its subscriptions when it is removed. */
export interface SubscriptionOwner {
  registerCleanupCallback(callback: () => void): void;
}

/**
 * Calls the listeners of named events. Most models extend it; `quarvel.eventBus` carries the events of the whole game.
 */
export class EventEmitter {
  private bindings: Record<string, Callback[]> = {};

  on(name: string, callback: (...args: never[]) => void, owner?: SubscriptionOwner): Subscription {
    const listener = callback as Callback;
    this.bindings[name] ??= [];
    this.bindings[name].push(listener);
    const clear = () => {
      const list = this.bindings[name];
      const index = list ? list.indexOf(listener) : -1;
      if (index >= 0) list!.splice(index, 1);
    };
    owner?.registerCleanupCallback(clear);
    return { clear };
  }

  /** Removes all listeners of one event. */
  off(name: string): void {
    delete this.bindings[name];
  }

  /** Removes all listeners of all events. */
  purge(): void {
    this.bindings = {};
  }

  /**
   * Calls the current listeners. One added during the call waits for the next event; one removed during it is skipped.
   */
  trigger(name: string, ...args: unknown[]): void {
    for (const callback of [...(this.bindings[name] ?? [])]) {
      if (this.bindings[name]?.includes(callback)) callback(...args);
    }
  }
}
