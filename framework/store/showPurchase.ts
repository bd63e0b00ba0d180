import { noop } from '../core/noop';
import { isLocalhost } from '../core/platform/isLocalhost';
import { findSource } from '../core/platform/sources';
import type { Reward } from '../data/rewards/Reward';
import { showReward } from '../flow/waitingRewards';
import { quarvel } from '../quarvel';
import { getLocalizedText } from '../ui/text/getLocalizedText';
import type { RewardWindowOptions } from '../windows/reward/RewardWindow';
import type { MoneyProduct } from './MoneyProducts';
import type { Purchase } from './Purchase';

/**
 * Shows what was bought. `onTaken` runs when the reward is granted: at once for a product without one, such as a
 * subscription.
 */
export function showPurchase(purchase: Purchase, product: MoneyProduct, onTaken: () => void): void {
  const { audio } = quarvel;
  const onClosed = purchase.buyer?.onSuccess ?? noop;
  const reward = purchase.getReward(product);
  announce(product, reward);
  audio.playSound('@main#url#shop_buy_effect');
  if (!reward) {
    onTaken();
    onClosed();
    return;
  }
  showPurchasedReward({ reward, onTaken, callback: onClosed });
}

export function showPurchasedReward(options: RewardWindowOptions): void {
  showReward('purchaseRewardWindow', {
    name: 'purchaserewardwindow',
    title: 'messages:PurchaseRewardWindow.title',
    buttonText: 'messages:OK',
    rewardName: false,
    silent: true,
    ...options,
  });
}

function announce(product: MoneyProduct, { gold, coins }: Reward = {}): void {
  const { boughtMessage, boughtMessageParams, moves, image } = product;
  const { deployment = '' } = quarvel.config;
  const parameters = Object.entries(boughtMessageParams ?? {}).map(([name, text]) => [name, getLocalizedText(text)]);
  quarvel.notification.create(boughtMessage ?? 'messages:Product.YouBought', {
    toReplace: { ...Object.fromEntries(parameters), moves, coins: gold ?? coins },
    picture: isLocalhost() || findSource().ownImages ? image.slice(1) : deployment + image,
    leaveOnResize: true,
  });
}
