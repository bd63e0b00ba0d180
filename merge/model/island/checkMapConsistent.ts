import { ReportStream } from '../../../framework/core/errors/ReportStream';
import { DataLoader } from '../../../framework/data/DataLoader';
import { quarvel } from '../../../framework/quarvel';
import type { Merge } from '../Merge';

/** Reports once when local storage has lost units that are on the island. */
export function checkMapConsistent(game: Merge): void {
  const { unitSaver, eventLogger, user } = quarvel;
  const units = game.map.listAvailableUnits().filter((unit) => unit.isNeedSave());
  const keys = units.map(({ x, y }) => unitSaver.getStoreKey(x, y));
  const lost = keys.filter((key) => !DataLoader.load(key, { forceLoad: true }));
  if (lost.length === 0) return;
  clearInterval(game.checkMapConsistentInterval);
  eventLogger.logEvent('merge_map_loss_units');
  const report = new ReportStream('');
  report.data = [
    `Merge.checkMapConsistent check_downgrade ${user.id} ${user.source}`,
    `cleared units - ${lost.length}, of all - ${units.length}`,
    `loss units - ${lost.join(',')}`,
  ];
  report.send();
}
