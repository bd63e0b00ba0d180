import type { Reward } from '../data/rewards/Reward';
import { quarvel } from '../quarvel';
import { MoneyProducts } from './MoneyProducts';

/** A product that was paid for, or earned with ads. */
export interface PaidProduct {
  /** US dollars; 0 for a product earned with ads. */
  readonly price: number;
  /** Opens the reward window. `onTaken` runs when the reward is granted, `onClosed` when the window has closed. */
  compensate(onTaken: () => void, onClosed?: () => void): void;
}

/** Suffix of products earned with ads: they grant `videoReward` and count as no payment. */
const EARNED = '_video';

export const codeOfEarned = (key: string): string => key + EARNED;

export function findPaidProduct(code: string): PaidProduct | undefined {
  const isEarned = code.endsWith(EARNED);
  const product = MoneyProducts[isEarned ? code.slice(0, -EARNED.length) : code];
  if (!product) return undefined;
  return {
    price: isEarned ? 0 : product.price,
    compensate: (onTaken, onClosed) => give(isEarned ? product.videoReward : product.reward, onTaken, onClosed),
  };
}

function give(reward: Reward, onTaken: () => void, callback?: () => void): void {
  quarvel.metha.openWindow({ focus: 'purchaseRewardWindow', control: 'MenuBarGoldItem' }, 'RewardWindow', {
    name: 'purchaserewardwindow',
    title: 'messages:PurchaseRewardWindow.title',
    buttonText: 'messages:OK',
    reward,
    onTaken,
    callback,
  });
}
