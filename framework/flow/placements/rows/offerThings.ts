import { findSource } from '../../../core/platform/sources';
import { levels } from '../../../levelsNamespace';
import { quarvel } from '../../../quarvel';
import { hasReward, showRewards } from '../../waitingRewards';
import { FREE_FOCUS, type Placement } from '../Placement';

const LOW_BALANCE = 100;

export const offerThings = (): Placement[] => {
  const isMerge = quarvel.config.type === 'merge';
  const { loginReason, advertInterval, subscriptionInterval } = findSource();
  return [
    {
      name: 'xsollaLoginWindow',
      at: ['FREE_FOCUS_MAIN'],
      interval: '3 day',
      filter: () => {
        const { social, synchronizer, user } = quarvel;
        return Boolean(loginReason) && !synchronizer.hasAskedForLogin && !social.isLoggedIn() && user.haveTmpId();
      },
      action: () => quarvel.metha.openWindow({ focus: 'xsollaLogin' }, 'FbConnectWindow'),
    },
    {
      name: 'stuckwindow',
      at: ['FREE_FOCUS_MAIN'],
      interval: '3 day',
      action: () => {
        const friends = levels.progress.getStuckFriends();
        if (friends.length > 0 && !quarvel.flags.noviral)
          quarvel.metha.openWindow({ focus: 'StuckWindow' }, 'StuckWindow', friends);
      },
    },
    { name: 'showRewards', at: FREE_FOCUS, priority: 9, filter: hasReward, action: showRewards },
    {
      name: 'packManagerLowBalance',
      at: ['FREE_FOCUS_MAIN'],
      priority: 3,
      interval: isMerge ? '3 day' : '5 minute',
      filter: () => quarvel.packManager.isAvailable() && quarvel.user.gold < LOW_BALANCE,
      action: () => quarvel.metha.openWindow({ focus: 'showPackWindow' }, 'PackWindow'),
    },
    {
      name: 'packManager',
      at: ['FREE_FOCUS_MAIN'],
      priority: 3,
      interval: '3 day',
      filter: () => quarvel.packManager.isAvailable() && quarvel.user.gold >= LOW_BALANCE,
      action: () => quarvel.metha.openWindow({ focus: 'showPackWindow' }, 'PackWindow'),
    },
    {
      name: 'interstitialMerge',
      at: FREE_FOCUS,
      interval: advertInterval ?? '30 minutes',
      filter: () => isMerge,
      action: () => quarvel.rewardedAdsManager.showInterstitial(),
    },
    {
      name: 'piggyBankFull',
      at: ['FREE_FOCUS_MAIN'],
      interval: '1 hour',
      filter: () => quarvel.piggyBank.isActive() && quarvel.piggyBank.isFull(),
      action: () =>
        quarvel.metha.openWindow({ focus: 'PiggyBankWindow', control: 'MenuBarGoldItem' }, 'PiggyBankWindow'),
    },
    {
      name: 'subscription',
      at: ['FREE_FOCUS_MAIN'],
      interval: '10 minute',
      // On a new device, it would open before the first lesson.
      filter: () => quarvel.user.getProgress() > 0 && Boolean(quarvel.subscription?.isRewardReady()),
      action: () => quarvel.metha.openWindow({ focus: 'SubscriptionWindow' }, 'SubscriptionWindow'),
    },
    {
      name: 'subscriptionOffer',
      at: ['FREE_FOCUS_MAIN'],
      interval: subscriptionInterval ?? '3 day',
      filter: () => {
        const { subscription } = quarvel;
        return Boolean(subscription?.isAvailable() && !subscription.isActive() && subscription.canBuyTrial());
      },
      action: () => quarvel.metha.openWindow({ focus: 'SubscriptionWindow' }, 'SubscriptionWindow'),
    },
    {
      name: 'promotion',
      at: ['FREE_FOCUS_MAIN'],
      priority: -1,
      interval: '3 days',
      filter: () => quarvel.promotion.isReady(),
      action: () => quarvel.metha.openWindow({ focus: 'PromotionWindow' }, 'PromotionWindow'),
    },
    {
      name: 'unlimitedLivesWindow',
      at: FREE_FOCUS,
      filter: () => {
        const { environment, lives } = quarvel;
        return Boolean(lives) && (environment.isMainScene() || environment.isDailyCupScene());
      },
      action: () => quarvel.tempGoods.displayPromotionOnFinish(),
    },
  ];
};
