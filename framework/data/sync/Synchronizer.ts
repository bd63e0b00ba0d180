import { noop } from '../../core/noop';
import { quarvel } from '../../quarvel';
import { DataLoader } from '../DataLoader';
import { DataLoaderTypes } from '../DataLoaderTypes';
import type { SyncIn } from './SyncIn';
import type { SyncTask } from './syncTasks';
import type { TakenGifts } from './TakenGifts';

/**
 * Base class, and the whole synchroniser of builds without a server. It only handles the window for a game that was
 * opened in a second tab.
 */
export class Synchronizer {
  /** True when the server has all local changes, or gets them soon. */
  synced = false;
  /** True when the server requires a login before it stores progress. */
  wantsSocialConnectWindow = false;
  /** The sign-in window opens once per run: players may prefer to stay logged out. */
  hasAskedForLogin = false;
  /** Called once after the next session request, successful or not. The start waits for the first one. */
  onceFirstSyncCompletedListener = noop;
  readonly incoming?: SyncIn;
  /** Gifts that the player has taken. Only in builds with a game server, which send them. */
  readonly gifts?: TakenGifts;
  protected expired = false;

  /** Marks a model for the next upload. */
  addUpdateTask(_task: SyncTask): void {}

  /**
   * Uploads the changes made so far soon. Calls back when the game server has them, or when its newer copy has replaced
   * them here. Builds without a server call back at once.
   */
  whenUploaded(callback: () => void): void {
    callback();
  }

  /** Uploads pending changes now, because the page may be closed next. */
  sendPending(): void {}

  /** Returns true when the player's progress is only on this device. */
  hasUnsentChanges(): boolean {
    return true;
  }

  /** Requests a comparison with the server's copy. */
  syncWhenReady(): void {
    DataLoader.checkClientSession();
  }

  /** Call it before the first move after a pause: the player may have been on another device. */
  noteReturn(): void {}

  displaySocialConnectWindow(): void {}

  /** Forgets the session. */
  reset(): void {
    DataLoader.remove(DataLoaderTypes.SESSION_SAVE_KEY);
  }

  /** Called when another tab has claimed the storage. */
  clientSessionExpired(): void {
    if (this.expired) return;
    this.expired = true;
    this.synced = false;
    if (quarvel.allInitialized) this.showClientSessionExpiredWindow();
  }

  needClientSessionExpiredWindow(): boolean {
    return this.expired;
  }

  /**
   * Offers a restart, the only way to continue in this tab: two pages on one storage would damage each other's
   * progress. Interrupts everything, because nothing can be saved any more.
   */
  showClientSessionExpiredWindow(): void {
    const { metha, windows } = quarvel;
    const options = { title: 'ClientSessionExpired.title', contentMessage: 'ClientSessionExpired.message' };
    const request = { focus: 'clientSessionExpired', action: () => void windows.open('RestartWindow', options) };
    if (metha.isFocused()) metha.distract(request);
    else metha.display(request);
  }
}
