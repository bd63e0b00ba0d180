/** A recurring payment that brings a daily reward and an extra worker. */
export interface Subscription {
  isActive(): boolean;
  /** True when the daily reward can be taken. */
  isRewardReady(): boolean;
  /** True when the subscription is on sale or active. */
  isAvailable(): boolean;
  /** True when the first days are free for this player. */
  canBuyTrial(): boolean;
  /** Asks the server whether the subscription is still active. */
  reload(): void;
}
