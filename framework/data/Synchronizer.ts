import type { Step } from '../flow/Metha';
import { quarvel } from '../quarvel';
import { DataLoader } from './DataLoader';
import { DataLoaderTypes } from './DataLoaderTypes';
import type { SyncTask } from './syncTasks';

/**
 * Stands where the game server's copy of the player's progress will be kept up to date. Without a server there is
 * nothing to send; what remains is the notice to a player who opened the game in a second tab.
 */
export class Synchronizer {
  synced = false;
  /** The server wants to know who plays before it takes his progress. */
  wantsSocialConnectWindow = false;
  /** Would bring the server's copy when it is further than ours. */
  readonly incoming?: { needShowReloadWindow(): boolean; showReloadWindow(): void };
  private expired = false;

  /** A model has changed, and what the server has of it is old. */
  addUpdateTask(task: SyncTask): void {
    if (!quarvel.flags.norest && task !== 'users') quarvel.user.incProgressCompare();
  }

  syncWhenReady(): void {
    DataLoader.checkClientSession();
  }

  displaySocialConnectWindow(): void {
    const { metha, social } = quarvel;
    const ask: Step = (next) => {
      const onSuccess = () => {
        this.syncWhenReady();
        next();
      };
      social.checkConnection(onSuccess, next, {
        withWindow: true,
        errorMessage: 'messages:FbConnectWindow.TryAgain',
      });
    };
    const finish: Step = (next) => {
      this.wantsSocialConnectWindow = false;
      next();
    };
    metha.display({ focus: 'SynchronizerCheckConnection', actions: [ask, finish] });
  }

  reset(): void {
    DataLoader.remove(DataLoaderTypes.SESSION_SAVE_KEY);
  }

  /** Another tab has taken the storage over. */
  clientSessionExpired(): void {
    if (this.expired) return;
    this.expired = true;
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
