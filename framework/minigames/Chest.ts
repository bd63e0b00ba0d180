import { noop } from '../core/noop';
import { DataLoader } from '../data/DataLoader';
import type { SyncTask } from '../data/sync/syncTasks';
import { quarvel } from '../quarvel';

export interface ChestOptions {
  /** Key of the record in local storage. */
  storage: string;
  /** Task that uploads the chest after each change. */
  serverTaskName?: SyncTask;
}

/**
 * A stored lock: taking the gift locks the chest, and its feature unlocks it. A subclass calls `load` at the end of its
 * constructor.
 */
export class Chest {
  /** Called on each unlock. */
  onceUnlocked: () => void = noop;
  /** Called when the chest was locked or unlocked, on this device or another one. */
  changeLockedListener: () => void = noop;
  protected locked = false;

  constructor(private readonly options: ChestOptions) {}

  load(): void {
    const stored = DataLoader.load(this.options.storage);
    if (stored === undefined) {
      this.initializeForNewUser();
      this.save();
    } else this.fromJSON(stored);
  }

  save({ fromServer = false } = {}): void {
    const { storage, serverTaskName } = this.options;
    DataLoader.save(storage, this.toJSON());
    if (serverTaskName && !fromServer) quarvel.synchronizer.addUpdateTask(serverTaskName);
  }

  isLocked(): boolean {
    return this.locked;
  }

  /** Locks the chest. Call it when the gift is paid. */
  open(): void {
    this.locked = true;
    this.save();
    this.changeLockedListener();
  }

  unlock(): void {
    if (this.locked) {
      this.locked = false;
      this.save();
    }
    this.onceUnlocked();
    this.changeLockedListener();
  }

  protected initializeForNewUser(): void {
    this.locked = false;
  }

  protected fromJSON(stored: unknown): void {
    this.locked = stored === true;
  }

  protected toJSON(): unknown {
    return this.locked;
  }
}
