type Callback = (...args: unknown[]) => void;

/** Ends a subscription. */
export interface Subscription {
  clear(): void;
}

/** Whoever can say when he goes: a picture that leaves the scene takes its subscriptions with it. */
export interface SubscriptionOwner {
  registerCleanupCallback(callback: () => void): void;
}

/** Tells many listeners about named events. Most models are emitters, and so is the bus of the whole game. */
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

  /** Forgets all listeners of one event. */
  off(name: string): void {
    delete this.bindings[name];
  }

  /** Forgets all listeners of all events. */
  purge(): void {
    this.bindings = {};
  }

  /** Calls those who listen now. Who joins meanwhile hears the next event, who leaves hears nothing more. */
  trigger(name: string, ...args: unknown[]): void {
    for (const callback of [...(this.bindings[name] ?? [])]) {
      if (this.bindings[name]?.includes(callback)) callback(...args);
    }
  }
}
