import { type Reader, read } from '../../core/read';
import { DataLoader } from '../../data/DataLoader';
import { DataLoaderTypes } from '../../data/DataLoaderTypes';
import { quarvel } from '../../quarvel';
import { getCurrentLevel } from './getCurrentLevel';
import { getStoreKey } from './getStoreKey';

/** What a game type stores of a game in progress. */
export type GameRecord = Record<string, unknown>;

const KEPT_GAMES = 10;
const readGame: Reader<GameRecord> = read.table((part) => part);

/** The games in progress, one record for each level, of which the ten latest are kept. */
export class GameSaver {
  /** By their storage keys, the oldest first. */
  readonly games = new Map<string, GameRecord>();

  /** As JSON text: a game is stored far more often than anybody reads it. */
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

  /** Forgets every game; the current level starts afresh. */
  reset(): void {
    this.games.clear();
    const { episode, level } = getCurrentLevel();
    DataLoader.save(getStoreKey(episode, level), {});
    quarvel.synchronizer.addUpdateTask('games');
  }
}

export const gameSaver = new GameSaver();
