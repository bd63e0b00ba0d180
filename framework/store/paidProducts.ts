import type { Reward } from '../data/rewards/Reward';
import { quarvel } from '../quarvel';
import { MoneyProducts } from './MoneyProducts';

/** Something that was paid for. */
export interface PaidProduct {
  /** In US dollars; what adverts have earned was free. */
  readonly price: number;
  /**
   * Shows the player what he has paid for. `onTaken` runs in the moment in which he gets it, `onClosed` when he has
   * seen it.
   */
  compensate(onTaken: () => void, onClosed?: () => void): void;
}

/** Ends the code of a product that adverts have earned, of which there is less. */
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
