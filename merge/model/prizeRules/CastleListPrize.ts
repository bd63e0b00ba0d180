import { Random } from '../../../framework/core/Random';
import { quarvel } from '../../../framework/quarvel';
import type { Castle } from '../components/Castle';
import { getLastStage } from '../families/Families';
import type { Merge } from '../Merge';
import type { UnitKind } from '../UnitRecord';

const unit = (code: string, stage: number): UnitKind => ({ code, stage });

const pool = [
  unit('sacks', 0),
  unit('sacks', 1),
  unit('worker', 0),
  unit('worker', 1),
  unit('crystal', 0),
  unit('wands', 0),
  unit('coins', 0),
  unit('coins', 1),
  unit('rubies', 0),
  unit('rubies', 1),
];
/** Preview builds show valuable prizes. */
const previewPool = [
  unit('sacks', 2),
  unit('woodchest', 1),
  unit('treasure', 2),
  unit('crystal', 3),
  unit('wands', 2),
  unit('coins', 3),
  unit('coins', 2),
  unit('rubies', 2),
  unit('rubies', 1),
];

/** Returns the daily prizes of a castle, more on higher levels. Three equal units are merged. */
export function CastleListPrize(game: Merge, castle: Castle): UnitKind[] {
  castle.unit.seedRandom(castle.harvested);
  const drawn = Random.choose([5, 6, 7, 8])! * castle.getLevel();
  const isPreview = quarvel.config.wysiwygMode;
  const gifts = Array.from({ length: isPreview ? 16 : drawn }, () => ({
    ...Random.choose(isPreview ? previewPool : pool)!,
  }));
  return combineTriples(gifts).map((gift) => game.decreasePrizeStageIfNeeded(gift));
}

/** Merges groups of three equal units until none are left. */
export function combineTriples(units: UnitKind[]): UnitKind[] {
  const sorted = [...units].sort((a, b) => (a.code < b.code ? -1 : a.code > b.code ? 1 : a.stage - b.stage));
  const combined: UnitKind[] = [];
  for (let index = 0; index < sorted.length; index++) {
    const { code, stage } = sorted[index]!;
    const third = sorted[index + 2];
    const isTriple = third?.code === code && third.stage === stage && stage < getLastStage(code);
    combined.push({ code, stage: isTriple ? stage + 1 : stage });
    if (isTriple) index += 2;
  }
  return combined.length < units.length ? combineTriples(combined) : combined;
}
