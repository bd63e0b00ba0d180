import { read } from '../../framework/core/read';
import type { GameRecord } from '../../framework/levels/game/GameSaver';
import type { LibraryRecord } from '../economy/library/UnitsLibrary';
import type { EnergyLotteryRecord } from '../economy/lottery/EnergyLottery';
import type { UnitsShopRecord } from '../economy/market/UnitsShop';
import type { EnergyProductsRecord } from '../economy/shop/EnergyProducts';
import type { PixelsRecord } from '../progression/pixels/PixelsPlanner';
import type { QuestsRecord } from '../progression/quests/Quests';
import type { WorkersRecord } from '../progression/workers/Workers';
import type { Cell } from './Cell';
import type { Ingredients } from './Harvested';

/** The stored game, all but the island itself. Each part reads and writes its own field. */
export interface MergeRecord extends GameRecord {
  workers?: WorkersRecord;
  harvested: Ingredients;
  unitsLibrary?: LibraryRecord;
  /** Ids of the fog blocks that are open. */
  fogs: string[];
  pixels?: PixelsRecord;
  barrel?: unknown;
  quests?: QuestsRecord;
  energyLottery?: EnergyLotteryRecord;
  energyProducts?: EnergyProductsRecord;
  /** The cell in the middle of the screen. */
  scrollCell?: Cell;
  unitsShop?: Record<number, UnitsShopRecord | undefined>;
  coins: number;
  wands: number;
  /** The player's level, as old games stored it; it has moved to the player record. */
  gameLevel?: { value: number; exp: number };
}

export const getInitialRecord = (): MergeRecord => ({ harvested: {}, coins: 100, wands: 0, fogs: [] });

const readOwn = read.record({
  coins: read.amount,
  wands: read.amount,
  scrollCell: read.record({ x: read.number(), y: read.number() }, 'x', 'y'),
  gameLevel: read.record({ value: read.amount, exp: read.amount }, 'value', 'exp'),
});

/** What can't be read of the game itself is as in a new game; each part reads its own field. */
export function readMergeRecord(stored: GameRecord): MergeRecord {
  const { coins, wands } = getInitialRecord();
  const own = { coins, wands, scrollCell: undefined, gameLevel: undefined, ...readOwn(stored) };
  return { ...(stored as MergeRecord), ...own };
}
