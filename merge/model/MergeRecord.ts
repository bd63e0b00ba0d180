import type { GameRecord } from '../../framework/levels/game/GameSaver';
import type { LibraryRecord } from '../economy/library/UnitsLibrary';
import type { EnergyLotteryRecord } from '../economy/lottery/EnergyLottery';
import type { UnitsShopRecord } from '../economy/market/UnitsShop';
import type { EnergyProductsRecord } from '../economy/shop/EnergyProducts';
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
  pixels?: unknown;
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

/** A stored game may lack a currency or hold a broken one; it then has that of a new game. */
export function readMergeRecord(stored: Partial<MergeRecord>): MergeRecord {
  const initial = getInitialRecord();
  const isAmount = (value: unknown): value is number => Number.isFinite(value);
  const isRecord = (value: unknown) => !!value && typeof value === 'object' && !Array.isArray(value);
  return {
    ...stored,
    harvested: isRecord(stored.harvested) ? (stored.harvested as Ingredients) : initial.harvested,
    fogs: Array.isArray(stored.fogs) ? stored.fogs : initial.fogs,
    coins: isAmount(stored.coins) ? stored.coins : initial.coins,
    wands: isAmount(stored.wands) ? Math.max(0, stored.wands) : initial.wands,
  };
}
