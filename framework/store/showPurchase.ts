import { isLocalhost } from '../core/platform/isLocalhost';
import { findSource } from '../core/platform/sources';
import type { Reward } from '../data/rewards/Reward';
import { quarvel } from '../quarvel';
import { getLocalizedText } from '../ui/text/getLocalizedText';
import type { MoneyProduct } from './MoneyProducts';
import type { Purchase } from './Purchase';

/** Counters of the menu bar that rewards fly to. */
const counters: Partial<Record<keyof Reward, string>> = {
  gold: 'MenuBarGoldItem',
  lives: 'MenuBarLivesItem',
  energy: 'MenuBarLivesItem',
  coins: 'MenuBarCoinsItem',
  wands: 'MenuBarWandsItem',
  worker: 'MenuBarWorkersItem',
};

/**
 * Shows what was bought. `onTaken` runs when the reward is granted, `onClosed` when the window has closed; both run at
 * once for a product without a reward, such as a subscription.
 */
export function showPurchase(
  purchase: Purchase,
  product: MoneyProduct,
  onTaken: () => void,
  onClosed: () => void,
): void {
  const { audio, metha } = quarvel;
  const reward = purchase.getReward(product);
  announce(product, reward);
  audio.playSound('@main#url#shop_buy_effect');
  if (!reward) {
    onTaken();
    onClosed();
    return;
  }
  const control = Object.keys(reward).flatMap((kind) => counters[kind as keyof Reward] ?? []);
  metha.openWindow({ focus: 'purchaseRewardWindow', control }, 'RewardWindow', {
    name: 'purchaserewardwindow',
    title: 'messages:PurchaseRewardWindow.title',
    buttonText: 'messages:OK',
    reward,
    rewardName: false,
    silent: true,
    onTaken,
    callback: onClosed,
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
