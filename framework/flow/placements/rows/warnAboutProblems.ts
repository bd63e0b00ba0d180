import { DataLoader } from '../../../data/DataLoader';
import { quarvel } from '../../../quarvel';
import { warnSavingFailed } from '../../warnSavingFailed';
import { FREE_FOCUS, type Placement } from '../Placement';

/** Warnings about problems that affect the saved game. */
export const warnAboutProblems = (): Placement[] => [
  {
    name: 'syncReloadWindow',
    at: FREE_FOCUS,
    priority: 10_001,
    filter: () => Boolean(quarvel.synchronizer.incoming?.needShowReloadWindow()),
    action: () => quarvel.synchronizer.incoming?.showReloadWindow(),
  },
  {
    name: 'syncClientSessionExpiredWindow',
    at: FREE_FOCUS,
    priority: 10_000,
    filter: () => quarvel.synchronizer.needClientSessionExpiredWindow(),
    action: () => quarvel.synchronizer.showClientSessionExpiredWindow(),
  },
  {
    name: 'versionCheckAlert',
    at: FREE_FOCUS,
    priority: 10,
    // The window stays until the player opens the app store.
    filter: () => quarvel.versionChecker.needUpdate() && !!quarvel.versionChecker.findShop(),
    action: () => quarvel.metha.openWindow({ focus: 'VersionChecker.Alert' }, 'NewVersionWindow'),
  },
  {
    name: 'syncSocialConnectWindow',
    at: FREE_FOCUS,
    priority: 10,
    filter: () => quarvel.synchronizer.wantsSocialConnectWindow,
    action: () => quarvel.synchronizer.displaySocialConnectWindow(),
  },
  {
    name: 'localstorageDisabled',
    at: ['FREE_FOCUS_MAIN'],
    priority: 6,
    filter: () => (!DataLoader.enabled || DataLoader.corrupted) && !DataLoader.alerted,
    action: warnSavingFailed,
  },
];
