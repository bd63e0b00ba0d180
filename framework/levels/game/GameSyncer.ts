import { read } from '../../core/read';
import { quarvel } from '../../quarvel';
import { type GameRecord, gameSaver } from './GameSaver';
import { getCurrentLevel } from './getCurrentLevel';
import { getStoreKey } from './getStoreKey';

const readPlace = read.record({ episode: read.whole(0), level: read.whole(0) }, 'episode', 'level');

/** Sync task of the current game's record. */
export const GameSyncer = {
  getInfo(): GameRecord | undefined {
    const { episode, level } = getCurrentLevel();
    const record = gameSaver.load(getStoreKey(episode, level));
    // Replace the server's copy of a finished game with an empty record: another device would continue that game.
    if (!record) return quarvel.config.type === 'merge' ? undefined : {};
    return Object.keys(record).length > 0 ? { ...record, episode, level } : record;
  },

  saveInfo(info: unknown): void {
    const place = readPlace(info);
    if (!place) return;
    const { episode: _episode, level: _level, ...record } = info as GameRecord;
    gameSaver.saveInfo(getStoreKey(place.episode, place.level), record);
  },
};
