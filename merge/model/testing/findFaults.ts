import { DataLoader } from '../../../framework/data/DataLoader';
import { quarvel } from '../../../framework/quarvel';
import { isKnownUnit } from '../island/isKnownUnit';
import type { Merge } from '../Merge';
import type { Unit } from '../Unit';
import type { UnitRecord } from '../UnitRecord';

/** Returns a description of each broken rule. Comparing the saved records is slow and can be switched off. */
export function findFaults(game: Merge, { withRecords = true } = {}): string[] {
  const faults: string[] = [];
  const units = game.map.listUnits();
  const seen = new Set<Unit>();
  for (const unit of units) {
    const name = `${unit.getKey()} at ${unit.x}_${unit.y}`;
    if (seen.has(unit)) faults.push(`${name} stands on two cells`);
    seen.add(unit);
    if (game.map.getUnit(unit.x, unit.y) !== unit) faults.push(`${name} is somewhere else on the map`);
    if (!game.map.isGround(unit.x, unit.y) && unit.isPersistent()) faults.push(`${name} stands on no ground`);
    if (unit.head && game.map.getUnit(unit.head.x, unit.head.y) !== unit.head) faults.push(`${name} has lost its head`);
    if (withRecords && unit.isNeedSave()) faults.push(...compareRecord(unit, name));
  }
  const stored = units.filter((unit) => unit.isNeedSave()).length;
  if (quarvel.unitSaver.amount !== stored) faults.push(`${quarvel.unitSaver.amount} records for ${stored} units`);
  for (const [name, amount] of Object.entries({ coins: game.coins, wands: game.wands, ...game.harvested.items }))
    if (!(amount >= 0)) faults.push(`${amount} ${name}`);
  return faults;
}

function compareRecord(unit: Unit, name: string): string[] {
  const record = DataLoader.load<UnitRecord>(quarvel.unitSaver.getStoreKey(unit.x, unit.y));
  if (!isKnownUnit(record)) return [`${name} is not stored`];
  const [stored, actual] = [record, unit.toRecord()].map(toText);
  return stored === actual ? [] : [`${name} is stored as ${stored}, not ${actual}`];
}

/** Treats 0 as missing. */
const toText = (record: UnitRecord): string =>
  JSON.stringify(
    Object.entries(record)
      .filter(([, value]) => value)
      .sort(),
  );
