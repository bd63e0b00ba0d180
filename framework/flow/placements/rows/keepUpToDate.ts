import { findSource } from '../../../core/platform/sources';
import { parseInterval } from '../../../core/time/parseInterval';
import { TempGoods } from '../../../data/TempGoods';
import { quarvel } from '../../../quarvel';
import { ONSHOW_OR_STARTUP, type Placement } from '../Placement';

const canCompensate = () => quarvel.payments.canCompensate();
const compensate = () => quarvel.payments.compensate();

function isPromoAvailable(): boolean {
  const { promotion } = findSource();
  if (!promotion) return false;
  const { from, to, games } = promotion;
  return quarvel.social.isPromoAvailable?.(from, to, games) ?? false;
}

/** Updates in the background. */
export const keepUpToDate = (): Placement[] => [
  {
    name: 'recalculateFlags',
    at: [...ONSHOW_OR_STARTUP, 'INTERMEDIATE', 'AFTER_GAME_FINISH'],
    action: () => quarvel.flags.update(),
  },
  { name: 'versionCheck', at: ONSHOW_OR_STARTUP, interval: '1 hour', action: () => quarvel.versionChecker.check() },
  { name: 'subscribeBot', at: ['STARTUP'], action: () => quarvel.social.createBot?.() },
  {
    name: 'VKPromo',
    at: ONSHOW_OR_STARTUP,
    filter: isPromoAvailable,
    action: () => quarvel.social.processPromo?.(findSource().promotion!.id),
  },
  {
    name: 'checkCompensatePayments',
    // At the start, the player may miss a purchase that was interrupted.
    at: [...ONSHOW_OR_STARTUP, 'INTERMEDIATE'],
    interval: '1 second',
    filter: canCompensate,
    action: compensate,
  },
  {
    name: 'checkCompensatePaymentsCounter',
    at: ['EMPTY_COUNTER'],
    interval: '5 minutes',
    filter: canCompensate,
    action: compensate,
  },
  {
    name: 'unlimitedLivesStart',
    at: ONSHOW_OR_STARTUP,
    filter: () => Boolean(quarvel.lives) && quarvel.config.type !== 'merge' && quarvel.user.episode === 0,
    action: () => {
      const { tempGoods, lives } = quarvel;
      if (tempGoods.checkGoodBuyed(TempGoods.UNLIMITED_LIVES)) return;
      tempGoods.buyGood(TempGoods.UNLIMITED_LIVES, parseInterval('3 hours'));
      lives.onBuyUnlimitedLivesListener();
    },
  },
  {
    name: 'friendsCache',
    at: ONSHOW_OR_STARTUP,
    filter: () => quarvel.config.isNative,
    action: () => {
      quarvel.friends.reload();
      quarvel.invitalbleFriends.reload();
    },
  },
  { name: 'localPushes', at: ONSHOW_OR_STARTUP, action: () => quarvel.localPushes.onShow() },
  {
    name: 'sync',
    at: ['ONSHOW_NO_FOCUS_CHECK'],
    interval: '30 seconds',
    action: () => quarvel.synchronizer.syncWhenReady(),
  },
  { name: 'bounty', at: [...ONSHOW_OR_STARTUP, 'INTERMEDIATE'], action: () => quarvel.bountyManager.sendIfNeed() },
  {
    name: 'subscriptionReload',
    at: ONSHOW_OR_STARTUP,
    filter: () => Boolean(quarvel.subscription),
    action: () => quarvel.subscription?.reload(),
  },
];
