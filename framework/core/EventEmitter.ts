/** Events by name, with the arguments of their listeners. */
export type EventMap<Events> = { [Name in keyof Events]: readonly unknown[] };

type Callback = (...args: readonly unknown[]) => void;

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
 *
 *     class Barrel extends EventEmitter<{ collect: [units: Unit[]] }> {}
 */
export class EventEmitter<Events extends EventMap<Events>> {
  private bindings: Record<PropertyKey, Callback[]> = {};

  on<Name extends keyof Events>(
    name: Name,
    callback: (...args: Events[Name]) => void,
    owner?: SubscriptionOwner,
  ): Subscription {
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
  off(name: keyof Events): void {
    delete this.bindings[name];
  }

  /** Removes all listeners of all events. */
  purge(): void {
    this.bindings = {};
  }

  /**
   * Calls the current listeners. One added during the call waits for the next event; one removed during it is skipped.
   */
  trigger<Name extends keyof Events>(name: Name, ...args: Events[Name]): void {
    for (const callback of [...(this.bindings[name] ?? [])]) {
      if (this.bindings[name]?.includes(callback)) callback(...args);
    }
  }
}
