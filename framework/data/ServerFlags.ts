/*
 * Keeps a list of numeric flags, loaded from DataLoader at the start. Changes go through
 * updateInfo, which checks the list, then saves it and queues a sync task unless the list came
 * from the server.
 */
import { read } from '../core/read';
import { quarvel } from '../quarvel';
import { DataLoader } from './DataLoader';
import { DataLoaderTypes } from './DataLoaderTypes';

const readFlags = read.list(read.whole(0));

/** Facts that, once set, hold on all of the player's devices. */
export class ServerFlags {
  static readonly PAGE_LIKED = 2;
  static readonly PAYER = 3;

  private flags: number[];

  constructor() {
    this.flags = readFlags(DataLoader.load(DataLoaderTypes.SERVER_FLAGS)) ?? [];
  }

  hasFlag(flag: number): boolean {
    return this.flags.includes(flag);
  }

  setFlag(flag: number): void {
    // With flags [2], setting 3 passes [2, 3] on; setting 3 again neither saves nor syncs.
    if (!this.hasFlag(flag)) this.updateInfo([...this.flags, flag]);
  }

  clearFlag(flag: number): void {
    if (this.hasFlag(flag)) this.updateInfo(this.flags.filter((other) => other !== flag));
  }

  reset(): void {
    this.updateInfo([]);
  }

  getInfo(): number[] {
    return this.flags;
  }

  updateInfo(flags: number[], fromServer = false): void {
    // When readFlags yields nothing, the current flags stay and are saved again.
    this.flags = readFlags(flags) ?? this.flags;
    this.save(fromServer);
  }

  save(fromServer = false): void {
    DataLoader.save(DataLoaderTypes.SERVER_FLAGS, this.flags);
    if (!fromServer) quarvel.synchronizer.addUpdateTask('serverflags');
  }
}
