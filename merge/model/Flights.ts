import type { FlightKind } from './Purse';

/**
 * Amounts still flying to a counter. They are already saved; the counter subtracts them until they land.
 * Other visible effects of a move wait in `DeferredEffects`.
 */
export class Flights {
  private readonly amounts = new Map<FlightKind, number>();
  private count = 0;
  private waiting: (() => void)[] = [];

  /** Registers a flying amount. Call the returned function when it lands. */
  start(kind: FlightKind, amount: number): () => void {
    this.add(kind, amount);
    this.count++;
    let isOpen = true;
    return () => {
      if (!isOpen) return;
      isOpen = false;
      this.add(kind, -amount);
      this.count--;
      if (this.count === 0) for (const callback of this.waiting.splice(0)) callback();
    };
  }

  /** Calls back as soon as nothing is flying. */
  whenLanded(callback: () => void): void {
    if (this.count === 0) callback();
    else this.waiting.push(callback);
  }

  /** Returns the amount that a counter shows: the player's amount without what is still flying to it. */
  leaveOut(kind: FlightKind, amount: number): number {
    return Math.max(0, amount - (this.amounts.get(kind) ?? 0));
  }

  private add(kind: FlightKind, amount: number): void {
    this.amounts.set(kind, (this.amounts.get(kind) ?? 0) + amount);
  }
}
