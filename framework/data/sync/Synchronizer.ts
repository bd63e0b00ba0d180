import { noop } from '../../core/noop';
import { quarvel } from '../../quarvel';
import { DataLoader } from '../DataLoader';
import { DataLoaderTypes } from '../DataLoaderTypes';
import type { SyncIn } from './SyncIn';
import type { SyncTask } from './syncTasks';

/**
 * Would keep the game server's copy of the player up to date. Without a server there is nothing to send; what remains is
 * the notice to a player who opened the game in a second tab.
 */
export class Synchronizer {
  /** The server has all that is here, or gets it soon. */
  synced = false;
  /** The server wants to know who plays before it takes his progress. */
  wantsSocialConnectWindow = false;
  /** The start waits for the first answer, be it good or bad. */
  onceFirstSyncCompletedListener = noop;
  readonly incoming?: SyncIn;
  protected expired = false;

  /** A model has changed, and what the server has of it is old. */
  addUpdateTask(_task: SyncTask): void {}

  /** Compares with the server as soon as it can. */
  syncWhenReady(): void {
    DataLoader.checkClientSession();
  }

  displaySocialConnectWindow(): void {}

  /** Forgets the session with the server. */
  reset(): void {
    DataLoader.remove(DataLoaderTypes.SESSION_SAVE_KEY);
  }

  /** Another tab has taken the storage over. */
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
   * The player can only start anew here: two games on one storage would spoil each other's progress. Whatever goes on
   * is interrupted, since nothing of it can be kept any more.
   */
  showClientSessionExpiredWindow(): void {
    const { metha, windows } = quarvel;
    const options = { title: 'ClientSessionExpired.title', contentMessage: 'ClientSessionExpired.message' };
    const request = { focus: 'clientSessionExpired', action: () => void windows.open('RestartWindow', options) };
    if (metha.isFocused()) metha.distract(request);
    else metha.display(request);
  }
}
