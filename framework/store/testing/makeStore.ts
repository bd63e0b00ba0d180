import { vi } from 'vitest';
import { DataLoader } from '../../data/DataLoader';
import type { KeyValueStorage } from '../../data/KeyValueStorage';
import type { Reward } from '../../data/rewards/Reward';
import { ServerFlags } from '../../data/ServerFlags';
import { makeServices } from '../../data/testing/makeServices';
import { User } from '../../data/User';
import { Metha } from '../../flow/Metha';
import { showRewards } from '../../flow/waitingRewards';
import { quarvel } from '../../quarvel';
import { createCatalogue } from '../catalogue/createCatalogue';
import { MoneyProducts } from '../MoneyProducts';
import type { StorePayments } from '../StorePayments';
import { StorePaymentsHistory } from '../StorePaymentsHistory';

/** Options that the shop passes to the reward window. */
export interface OpenedReward {
  reward: Reward;
  onTaken(): void;
  callback(): void;
}

/**
 * The services around payments, with the products of the merge game. Reward windows stay open in `rewards` until
 * `takeRewards` closes them as a player would.
 */
export function makeStore<Shop extends StorePayments>(
  createPayments: () => Shop,
  storage?: KeyValueStorage,
  source = 'facebook',
) {
  const { eventLogger } = makeServices(storage);
  quarvel.config.source = source;
  const rewards: OpenedReward[] = [];
  const notices: string[] = [];
  vi.spyOn(console, 'log').mockReturnValue();
  quarvel.metha = new Metha();
  quarvel.metha.focus = 'ShopWindow';
  quarvel.metha.onFocusLostListenerPlacements = showRewards;
  Object.assign(quarvel, {
    adjust: { logPurchase: vi.fn() },
    audio: { playSound: vi.fn() },
    bundleLoader: { addBlockWindow: () => vi.fn() },
    chat: { listRewards: () => [] },
    communityManager: { listRewards: () => [] },
    environment: { episodeNo: 0, getScreen: () => 'shop', isMainScene: () => true },
    missionManager: { getRunningMission: () => undefined },
    playSession: { inc: vi.fn(), set: vi.fn(), endSession: vi.fn() },
    notification: { create: (text: string) => void notices.push(text) },
    rewardedAdsManager: { loadAndPlay: (onWatched: () => void) => onWatched() },
    sideBar: { resetByClassName: vi.fn() },
    windows: {
      currentWindow: (): { name: string } | undefined => undefined,
      isActive: () => rewards.length > 0,
      open: (_name: string, options: OpenedReward) => void rewards.push(options),
    },
  });
  const callNow = (callback: () => void) => callback();
  Object.assign(quarvel.social, {
    checkConnection: callNow,
    getUserID: () => '1',
    whenInitialized: (_key: string, callback: () => void) => callback(),
  });
  Object.assign(quarvel.abTest, { purchaseEvent: vi.fn() });
  Object.assign(MoneyProducts, createCatalogue({ type: 'merge', name: 'hollowmere', source }));
  quarvel.user = new User();
  quarvel.serverFlags = new ServerFlags();
  const payments = createPayments();
  quarvel.payments = payments;
  quarvel.paymentsHistory = new StorePaymentsHistory();
  DataLoader.processSaveQueue();

  /** Closes the shop, so that waiting rewards can open. */
  const closeShop = () => {
    quarvel.metha.focus = false;
    showRewards();
  };
  const takeRewards = () => {
    for (const { reward, onTaken, callback } of rewards.splice(0)) {
      onTaken();
      quarvel.user.setGold(quarvel.user.gold + (reward.gold ?? 0));
      callback();
    }
    const next = quarvel.metha.onceNoWindowsListener;
    quarvel.metha.onceNoWindowsListener = undefined;
    next?.();
  };
  return { payments, rewards, notices, closeShop, takeRewards, logEvent: eventLogger.logEvent };
}
