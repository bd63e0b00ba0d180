import { read } from '../core/read';
import { DataLoader } from '../data/DataLoader';
import type { Reward } from '../data/rewards/Reward';
import { findMoneyProduct, type MoneyProduct } from './MoneyProducts';

/** Suffix of products earned with ads. They grant `videoReward` and don't count as payments. */
const EARNED = '_video';

export const codeOfEarned = (key: string): string => key + EARNED;

/** A paid purchase. It is stored until its reward is on the game server and the platform has its confirmation. */
export class Purchase {
  /** The reward was granted on this device. */
  isDelivered = false;
  /** The game server has the progress with the reward. */
  isUploaded = false;
  /** The platform knows that the player has received the product. */
  isConfirmed = false;
  /** Found after a restart or by a search. */
  isLate = false;
  /** Found by a search: this device didn't know of the payment. */
  isFound = false;
  /** Its reward window was opened in this run. */
  isShown = false;
  isConfirming = false;
  /** The SDK's record of a payment made in this run. */
  receipt?: unknown;

  constructor(
    /** Key of the product, or `codeOfEarned(key)`. */
    readonly code: string,
    /** The platform's id of the order, where it has one. It tells two purchases of the same product apart. */
    readonly id?: string,
  ) {}

  get isEarned(): boolean {
    return this.code.endsWith(EARNED);
  }

  findProduct(): MoneyProduct | undefined {
    return findMoneyProduct(this.isEarned ? this.code.slice(0, -EARNED.length) : this.code);
  }

  getReward({ reward, videoReward, compensateReward }: MoneyProduct): Reward | undefined {
    if (this.isEarned) return videoReward ?? reward;
    return this.isLate ? (compensateReward ?? reward) : reward;
  }

  isSame({ code, id }: Purchase): boolean {
    return id === undefined ? code === this.code && this.id === undefined : id === this.id;
  }
}

const readRecord = read.record(
  { code: read.text, id: read.text, isDelivered: read.flag, isConfirmed: read.flag },
  'code',
);

/** Loads a list of purchases. Older versions stored the codes alone. */
export function loadPurchases(storageKey: string): Purchase[] {
  const readEntry = (entry: unknown) => readRecord(typeof entry === 'string' ? { code: entry } : entry);
  const records = read.list(readEntry)(DataLoader.load(storageKey)) ?? [];
  return records.map(({ code, id, isDelivered = false, isConfirmed = false }) =>
    Object.assign(new Purchase(code, id), { isDelivered, isConfirmed, isLate: true }),
  );
}

export function savePurchases(storageKey: string, purchases: readonly Purchase[]): void {
  const records = purchases.map(({ code, id, isDelivered, isConfirmed }) =>
    id === undefined && !isDelivered && !isConfirmed ? code : { code, id, isDelivered, isConfirmed },
  );
  if (records.length > 0) DataLoader.save(storageKey, records);
  else DataLoader.remove(storageKey);
}
