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

/** The saved game without the units. Each part reads and writes its own field. */
export interface MergeRecord extends GameRecord {
  workers?: WorkersRecord;
  harvested: Ingredients;
  unitsLibrary?: LibraryRecord;
  /** Ids of the open fog blocks. */
  fogs: string[];
  pixels?: PixelsRecord;
  barrel?: unknown;
  quests?: QuestsRecord;
  /** The reached step of each unfinished tutorial. */
  tutorials?: Record<string, number>;
  energyLottery?: EnergyLotteryRecord;
  energyProducts?: EnergyProductsRecord;
  /** The cell in the middle of the screen. */
  scrollCell?: Cell;
  unitsShop?: Record<number, UnitsShopRecord | undefined>;
  coins: number;
  wands: number;
  /** Level and experience in old saves. They are now in the player record. */
  gameLevel?: { value: number; exp: number };
}

export const getInitialRecord = (): MergeRecord => ({ harvested: {}, coins: 100, wands: 0, fogs: [] });

const readOwn = read.record({
  coins: read.amount,
  wands: read.amount,
  scrollCell: read.record({ x: read.number(), y: read.number() }, 'x', 'y'),
  gameLevel: read.record({ value: read.amount, exp: read.amount }, 'value', 'exp'),
});

/** Replaces invalid fields with initial values. The parts check their own fields. */
export function readMergeRecord(stored: GameRecord): MergeRecord {
  const { coins, wands } = getInitialRecord();
  const own = { coins, wands, scrollCell: undefined, gameLevel: undefined, ...readOwn(stored) };
  return { ...(stored as MergeRecord), ...own };
}
