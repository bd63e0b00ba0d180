import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import { DataLoader } from '../DataLoader';
import type { ServerSynchronizer } from './ServerSynchronizer';
import { findSynced } from './syncTasks';

/** The server's copy of a player: what each task last brought. */
export type ServerState = Record<string, unknown>;

/** Takes the server's copy in place of what is here, when the player has come further on another device. */
export class SyncIn {
  /** What the server has told, until it is taken over. */
  private state?: ServerState;

  constructor(private readonly synchronizer: ServerSynchronizer) {}

  /** Before the game has begun nobody misses anything. Later the player is told, as soon as he has time. */
  receive(state: ServerState): void {
    const { scenes, metha, allInitialized, user } = quarvel;
    this.state = state;
    if (scenes.isLoaderScene() && !allInitialized) {
      this.takeOver(state);
      return;
    }
    // Workers go on here until he has read it, maybe for hours: that mustn't make this island seem the further one.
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

  /** The game that ends here counts no more, so nothing goes on in it while the player reads why. */
  showReloadWindow(): void {
    const { config, metha } = quarvel;
    if (config.wysiwygMode) return;
    levels.currentGame?.stop();
    metha.display({
      focus: 'ReloadWindow',
      actions: [
        metha.showWindow('ReloadWindow'),
        () => {
          // Meanwhile the server may have found out that this device is further.
          if (this.state) this.takeOver(this.state);
          this.refreshGame();
        },
      ],
    });
  }

  private takeOver(state: ServerState): void {
    this.synchronizer.dropChanges();
    for (const [task, value] of Object.entries(state)) {
      const model = findSynced(task);
      if (model) model.updateInfo(value, true);
      else console.log(`No importer for ${task}`);
    }
    DataLoader.processSaveQueue();
    this.synchronizer.on();
  }

  /** Everything that is seen belongs to the old state. */
  private refreshGame(): void {
    const { flags, metha, scenes, windows } = quarvel;
    flags.reset();
    windows.reset();
    scenes.reset();
    const begin = (next: () => void) =>
      metha.gotoMainScene(() => {
        // Not before: nobody reads behind the curtain that he is logged in.
        levels.reset();
        next();
      });
    metha.distract({ focus: 'afterReloadWindow', action: begin });
  }
}
