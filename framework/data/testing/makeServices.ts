import { vi } from 'vitest';
import { createConfig } from '../../core/config/createConfig';
import { EventEmitter } from '../../core/EventEmitter';
import { playerActivity } from '../../core/platform/playerActivity';
import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import { DataLoader } from '../DataLoader';
import { Flags } from '../Flags';
import type { KeyValueStorage } from '../KeyValueStorage';
import { TakenGifts } from '../sync/TakenGifts';
import { FakeStorage } from './FakeStorage';

/**
 * Fills `quarvel` with the services that models in `core` and `data` need, without a page. Time moves only when the
 * test advances it. The fake clock is shared by all tests of a file, because the countdowns' ticker never stops.
 */
export function makeServices(storage: KeyValueStorage = new FakeStorage()) {
  if (!vi.isFakeTimers()) vi.useFakeTimers({ now: Date.UTC(2024, 4, 1, 12) });
  const logEvent = vi.fn();
  const addUpdateTask = vi.fn();
  const services = {
    config: createConfig({ projectName: 'hollowmere', version: '1.235.2', source: 'vestora', isNative: true }),
    eventBus: new EventEmitter(),
    eventLogger: { logEvent },
    synchronizer: {
      addUpdateTask,
      clientSessionExpired: vi.fn(),
      whenUploaded: (callback: () => void) => callback(),
      sendPending: vi.fn(),
    },
    social: {
      getLocalStoragePreffix: () => '_nosocial',
      isLoggedIn: () => false,
      getDefaultLanguages: () => [] as string[],
      getCode: () => 'vestora',
    },
    scenes: {
      isRegistered: () => false,
      hasPendingSize: () => false,
      runningScene: (): object | undefined => undefined,
    },
    playSession: { inc: vi.fn(), endSession: vi.fn() },
    settings: { language: 'en' },
    abTest: {},
    friends: { listIds: () => [] },
    missionManager: { findByType: () => undefined },
    localPushes: { sendPush: vi.fn(), cancelPush: vi.fn() },
    restClient: { post: vi.fn(), get: vi.fn() },
    tempGoods: { checkGoodBuyed: () => false },
    payments: {
      isAvailable: () => false,
      isProductExists: () => true,
      hasPurchases: () => false,
      onAvailableListeners: {},
    },
    paymentsHistory: { getLastPayment: () => undefined, classify: () => 0, onAddPaymentListeners: {} },
  };
  Object.assign(quarvel, services);
  playerActivity.isPlaying = true;
  Object.assign(levels, { friendRequests: { deleteFakeRequests: () => {}, reload: () => {} } });
  quarvel.flags = new Flags();
  DataLoader.init(storage, 'hollowmere_nosocial');
  Object.assign(services.synchronizer, { gifts: new TakenGifts() });
  return services;
}
