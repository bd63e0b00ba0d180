import { ReportStream } from '../../../framework/core/errors/ReportStream';
import { quarvel } from '../../../framework/quarvel';
import { getStageData } from '../families/Families';
import type { CellEntry } from '../UnitRecord';
import { isKnownUnit } from './isKnownUnit';

/** From this level on, an island without a hero is kept. */
const SAFE_LEVEL = 3;

/**
 * Clears the island of a new player without a hero, who has left the introduction half-way. Returns true when the game
 * record must be reset too. Reports it unless nothing was stored, as on a first start.
 */
export function clearWithoutHero(entries: readonly CellEntry[], hasRecord: boolean): boolean {
  const { unitSaver, user, eventLogger } = quarvel;
  const isHero = ({ data }: CellEntry) => isKnownUnit(data) && !!getStageData(data).makesorder;
  if (user.level + 1 >= SAFE_LEVEL || [...entries, ...unitSaver.loadKickOuts()].some(isHero)) return false;
  for (const { x, y } of entries) unitSaver.remove(x, y);
  unitSaver.saveKickOuts([]);
  eventLogger.logEvent('noheroes_clear_units');
  if (entries.length === 0 && !hasRecord) return true;
  const report = new ReportStream('');
  report.data = [
    `Merge.noHeroes clear units check_downgrade ${user.id} ${user.source}`,
    `saverUnits size - ${entries.length}`,
    `units - ${JSON.stringify(entries)}`,
  ];
  report.send();
  console.log(`Merge.ctor deletedUnits - ${entries.length}, saverUnits - 0`);
  return true;
}
