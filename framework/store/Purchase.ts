import { read } from '../core/read';
import { DataLoader } from '../data/DataLoader';
import type { Reward } from '../data/rewards/Reward';
import { findMoneyProduct, type MoneyProduct } from './MoneyProducts';

/** Suffix of products earned with ads. They grant `videoReward` and don't count as payments. */
const EARNED = '_video';

export const codeOfEarned = (key: string): string => key + EARNED;

/** Prefix of our own ids, for purchases without an order id. */
const OWN = '~';
const createMark = (): string => `${OWN}${Date.now().toString(36)}${Math.random().toString(36).slice(2, 8)}`;

/** Record of a delivered purchase in the player's progress. */
export interface Delivery {
  mark: string;
  code: string;
  time: number;
  isConfirmed: boolean;
  /** When the platform has forgotten the purchase. Records of older versions lack it. */
  confirmedAt?: number;
  isFound: boolean;
}

/** The part of the game that sells a product, while it goes on. */
export interface Buyer {
  /** The focus at the tap: the reward may open over the same flow. */
  focus: string | false;
  /** Content of the product at the tap. An offer can change or end while the payment dialog is open. */
  reward?: Reward;
  /** Called when the player has taken the reward. */
  onSuccess(): void;
}

/** A paid purchase. `PurchaseBook` stores it until it is delivered and confirmed. */
export class Purchase {
  /** Unique id: the platform's id of the order, or one of our own. */
  mark: string;
  /** When this device learned of the payment. */
  time = Date.now();
  /** Missing if the purchase was interrupted, or if another device's progress has replaced its reward. */
  buyer?: Buyer;
  /** A search has found the purchase: the payment may have been made on another device. */
  isFound = false;
  /** The platform knows that the player has received the product. */
  isConfirmed = false;
  confirmedAt?: number;
  /** The SDK's record of the payment, for the confirmation. */
  receipt?: unknown;
  /** Only in records of older versions, which kept no list of deliveries. */
  readonly wasDelivered?: boolean;

  constructor(
    /** Key of the product, or `codeOfEarned(key)`. */
    readonly code: string,
    /** The platform's id of the order. Some platforms only name the product. */
    readonly id?: string,
  ) {
    this.mark = id ?? createMark();
  }

  /** Recreates a purchase from its delivery. */
  static restore({ code, ...delivery }: Delivery): Purchase {
    const id = delivery.mark.startsWith(OWN) ? undefined : delivery.mark;
    return Object.assign(new Purchase(code, id), delivery);
  }

  /** True when nothing in the game waits for the purchase any more. */
  get isLate(): boolean {
    return this.buyer === undefined;
  }

  get isEarned(): boolean {
    return this.code.endsWith(EARNED);
  }

  findProduct(): MoneyProduct | undefined {
    return findMoneyProduct(this.isEarned ? this.code.slice(0, -EARNED.length) : this.code);
  }

  getReward({ reward, videoReward, compensateReward }: MoneyProduct): Reward | undefined {
    if (this.isEarned) return videoReward ?? reward;
    return this.buyer ? this.buyer.reward : (compensateReward ?? reward);
  }
}

const readRecord = read.record(
  {
    code: read.text,
    id: read.text,
    mark: read.text,
    time: read.time,
    isFound: read.flag,
    isConfirmed: read.flag,
    isDelivered: read.flag,
    receipt: (receipt: unknown) => receipt,
  },
  'code',
);

/** Loads a list of purchases. Older versions stored the codes alone. */
export function loadPurchases(storageKey: string): Purchase[] {
  const readEntry = (entry: unknown) => readRecord(typeof entry === 'string' ? { code: entry } : entry);
  const records = read.list(readEntry)(DataLoader.load(storageKey)) ?? [];
  return records.map(({ code, id, isDelivered: wasDelivered, ...record }, index) => {
    // The same mark at each start, until the list is saved in the new form.
    const mark = id ?? `${OWN}${code} ${index}`;
    return Object.assign(new Purchase(code, id), { mark, wasDelivered, ...record });
  });
}

export function savePurchases(storageKey: string, purchases: readonly Purchase[]): void {
  const pick = ({ code, id, mark, time, isFound, isConfirmed, receipt }: Purchase) => {
    return { code, id, mark, time, isFound, isConfirmed, receipt };
  };
  if (purchases.length > 0) DataLoader.save(storageKey, purchases.map(pick));
  else DataLoader.remove(storageKey);
}
