import { type GameRecord, gameSaver } from './GameSaver';
import { getCurrentLevel } from './getCurrentLevel';
import { getStoreKey } from './getStoreKey';

/** Hands the current game record to the server and takes the server's copy. */
export const GameSyncer = {
  getInfo(): GameRecord | undefined {
    const { episode, level } = getCurrentLevel();
    const record = gameSaver.load(getStoreKey(episode, level));
    return record && Object.keys(record).length > 0 ? { ...record, episode, level } : record;
  },

  saveInfo(info: GameRecord | undefined): void {
    if (info?.episode === undefined || info.level === undefined) return;
    const { episode, level, ...record } = info;
    gameSaver.saveInfo(getStoreKey(episode as number, level as number), record);
  },
};
