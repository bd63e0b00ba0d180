import { ReportStream } from '../../../framework/core/errors/ReportStream';
import { DataLoader } from '../../../framework/data/DataLoader';
import { DataLoaderTypes } from '../../../framework/data/DataLoaderTypes';
import { quarvel } from '../../../framework/quarvel';
import { getLastStage } from '../families/Families';
import type { Merge } from '../Merge';
import { getKey } from '../unitKeys';

/** Reports once when a castle or hero that the player has had is missing. */
export function checkReset(game: Merge): void {
  const { unitsLibrary, map } = game;
  const present = new Set(map.listAvailableUnits().map(getKey));
  const lost = ['resource', 'hero']
    .flatMap((type) => unitsLibrary.listCodesByType(type))
    .filter((code) => {
      const last = { code, stage: getLastStage(code) };
      return unitsLibrary.isOpened(last) && !present.has(getKey(last));
    });
  if (lost.length === 0) {
    DataLoader.remove(DataLoaderTypes.RESET_REPORT);
    return;
  }
  if (DataLoader.load(DataLoaderTypes.RESET_REPORT)) return;
  DataLoader.save(DataLoaderTypes.RESET_REPORT, Date.now());
  quarvel.eventLogger.logEvent('units_reset');
  for (const code of lost) quarvel.eventLogger.logEvent(`units_reset_${code}`);
  const { id, source } = quarvel.user;
  const report = new ReportStream('');
  report.data = [`Merge.unitsReset check_downgrade.units ${id} ${source}`, `reseted codes - ${lost.join(',')}`];
  report.send();
}
