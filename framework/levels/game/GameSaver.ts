import { type Reader, read } from '../../core/read';
import { DataLoader } from '../../data/DataLoader';
import { DataLoaderTypes } from '../../data/DataLoaderTypes';
import { quarvel } from '../../quarvel';
import { getCurrentLevel } from './getCurrentLevel';
import { getStoreKey } from './getStoreKey';

/** Record of a game in progress; its fields depend on the game type. */
export type GameRecord = Record<string, unknown>;

const KEPT_GAMES = 10;
const readGame: Reader<GameRecord> = read.table((part) => part);

/** Stores games in progress, one record a level, and keeps the ten latest. */
export class GameSaver {
  /** By storage key, oldest first. */
  readonly games = new Map<string, GameRecord>();

  /** JSON text, because records are written far more often than read. */
  findSave(key: string): string | undefined {
    const record = this.games.get(key);
    return record && JSON.stringify(record);
  }

  load(key: string): GameRecord | undefined {
    const text = this.findSave(key);
    if (text) return JSON.parse(text) as GameRecord;
    const stored = readGame(DataLoader.load(key));
    if (stored) this.saveInfo(key, stored);
    return stored;
  }

  saveInfo(key: string, record: GameRecord): void {
    if (!this.games.has(key)) {
      for (const oldest of this.games.keys()) {
        if (this.games.size < KEPT_GAMES) break;
        this.games.delete(oldest);
      }
    }
    this.games.set(key, record);
    DataLoader.save(key, record, { fifoKey: DataLoaderTypes.GAME_SAVE_FIFO });
  }

  removeSave(key: string): void {
    this.games.delete(key);
    DataLoader.remove(key, DataLoaderTypes.GAME_SAVE_FIFO);
  }

  /** Deletes all records; the current level starts again from the beginning. */
  reset(): void {
    this.games.clear();
    const { episode, level } = getCurrentLevel();
    DataLoader.save(getStoreKey(episode, level), {});
    quarvel.synchronizer.addUpdateTask('games');
  }
}

export const gameSaver = new GameSaver();
