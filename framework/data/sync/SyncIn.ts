import { playerActivity } from '../../core/platform/playerActivity';
import { read } from '../../core/read';
import { waitNoMore } from '../../core/time/waitNoMore';
import type { DisplayRequest, Step } from '../../flow/Metha';
import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import { DataLoader } from '../DataLoader';
import type { ServerSynchronizer } from './ServerSynchronizer';
import { findSynced, sortTasks } from './syncTasks';

/** The server's copy of a player, by task. */
export type ServerState = Record<string, unknown>;

/** The player waits at most so long for the latest copy. */
const LONGEST_ANSWER_MS = 5000;

const readPlayer = read.record({ progressCompare: read.amount });

/** Replaces the local state by the server's copy when that is newer. */
export class SyncIn {
  /** The server's copy, until it is applied. */
  private state?: ServerState;

  constructor(private readonly synchronizer: ServerSynchronizer) {}

  /**
   * Applies the copy at once while the game is loading, and in the first level: a known player on a new device has only
   * seen the tutorial there. Later the player is told first, as soon as nothing else holds the focus.
   */
  receive(state: ServerState): void {
    const { scenes, metha, allInitialized, user } = quarvel;
    if (scenes.isLoaderScene() && !allInitialized) {
      this.takeOver(state);
      return;
    }
    const { progressCompare } = readPlayer(state.users) ?? {};
    if (progressCompare !== undefined && this.synchronizer.outgoing.hasSent(progressCompare)) {
      // The other device was only open: its energy and workers went on as they did here.
      this.synchronizer.keepOwnCopy();
      return;
    }
    this.state = state;
    if (user.getProgress() === 0) {
      scenes.whenShown(() => this.replaceFirstLevel());
      return;
    }
    // Workers go on while the player reads the message, maybe for hours: their progress must not make this copy look
    // newer.
    user.progressCompare = 0;
    user.save(false);
    if (!metha.isFocused()) this.showReloadWindow();
  }

  forget(): void {
    this.state = undefined;
  }

  needShowReloadWindow(): boolean {
    return this.state !== undefined;
  }

  /** Stops the game and shows the message. Nothing that happens after this point would be kept. */
  showReloadWindow(): void {
    const { config, metha } = quarvel;
    if (config.wysiwygMode) return;
    levels.currentGame?.stop();
    interrupt({
      focus: 'ReloadWindow',
      actions: [
        metha.showWindow('ReloadWindow'),
        (next) => this.askForLatest(next),
        () => {
          // The state is gone if a later answer said that this device's copy is newer.
          if (this.state) this.takeOver(this.state);
          this.refreshGame();
        },
      ],
    });
  }

  /** The other device may have gone on while the message was open: the player would be asked again at once. */
  private askForLatest(next: () => void): void {
    const { synchronizer } = this;
    const endWait = quarvel.bundleLoader.addBlockWindow();
    synchronizer.onceFirstSyncCompletedListener = waitNoMore(LONGEST_ANSWER_MS, () => {
      endWait();
      next();
    });
    synchronizer.syncWhenReady();
  }

  private replaceFirstLevel(): void {
    if (!this.state || quarvel.config.wysiwygMode) return;
    levels.currentGame?.stop();
    this.takeOver(this.state);
    this.refreshGame();
  }

  private takeOver(state: ServerState): void {
    this.synchronizer.dropChanges();
    // The delivered purchases are among the timed goods: a copy without any lacks them all.
    for (const task of sortTasks([...Object.keys(state), 'tempgoods'])) {
      const model = findSynced(task);
      if (model) model.updateInfo(state[task], true);
      else console.log(`No importer for ${task}`);
    }
    this.synchronizer.markSent(quarvel.user.progressCompare);
    DataLoader.processSaveQueue();
    this.synchronizer.on();
  }

  /** Rebuilds everything on screen from the new state. */
  private refreshGame(): void {
    const { bundleLoader, flags, metha, scenes, windows } = quarvel;
    // The player's last tap accepted the copy. Saves while the game opens again must not make this device's copy newer:
    // another open device would ask to load it, and so on in turn.
    playerActivity.isPlaying = false;
    // Otherwise the next level would count as a round of the old cup.
    metha.mainObject.knockoutGame?.stopRumble();
    flags.reset();
    windows.reset();
    scenes.reset();
    // Gifts that were taken on this device may be open again.
    levels.friendRequests.reload();
    const waitForSheets: Step = (next) => bundleLoader.whenAllSheetsAreHere(next);
    const begin: Step = (next) =>
      metha.gotoMainScene(() => {
        // After the scene has opened, because `reset` shows a notice about the login.
        levels.reset();
        next();
      });
    interrupt({ focus: 'afterReloadWindow', actions: [waitForSheets, begin] });
  }
}

/** Ends the running flow, which belongs to the replaced progress. */
function interrupt(request: DisplayRequest): void {
  const { metha } = quarvel;
  if (metha.isFocused()) metha.distract(request);
  else metha.display(request);
}
