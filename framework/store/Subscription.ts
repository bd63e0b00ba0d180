/** Presents and a worker for a price that is paid again and again. */
export interface Subscription {
  isActive(): boolean;
  /** The next present can be taken. */
  isRewardReady(): boolean;
  /** The player may have it, or has it already. */
  isAvailable(): boolean;
  /** The first days would cost nothing. */
  canBuyTrial(): boolean;
  /** Asks whether it still runs. */
  reload(): void;
}
