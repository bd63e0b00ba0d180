import { throttle } from '../../../framework/core/time/throttle';
import { quarvel } from '../../../framework/quarvel';
import type { Cell } from '../../model/Cell';
import { getLastStage } from '../../model/families/Families';
import { Highlight } from '../../model/Highlight';
import type { Merge } from '../../model/Merge';

const ZOOM = 1.3;
const LIBRARY = 'UnitsLibraryWindow';

/**
 * Shows a hint about a missing unit and centres the map on the largest group of its family. Without any such unit on
 * the map it opens the library instead. Throttled, since taps on fog come fast.
 */
export const explainWithUnits = throttle(
  500,
  (game: Merge, code: string, text: string, values: Record<string, unknown>): void => {
    const { map } = game;
    const { metha, windows } = quarvel;
    game.onCloseInfo();
    const units = map.listAvailableUnits({ code });
    if (units.length === 0 && windows.isRegistered(LIBRARY)) {
      const last = { code, stage: getLastStage(code) };
      metha.display({ focus: 'FogLockLibrary', action: metha.showWindow(LIBRARY, last) });
      return;
    }
    game.onHintMessage(text, false, values);
    let largest: Cell[] = [];
    for (const unit of units) {
      unit.highlight({ duration: 2 * Highlight.ONE_PULSE });
      const group = map.bfs(unit.x, unit.y, unit);
      if (group.length > largest.length) largest = group;
    }
    const [center] = largest;
    if (!center) return;
    const { x, y } = center;
    const target = map.getUnit(x, y);
    map.onCenterTo(x, y, { callback: () => target && game.onDisplayInfo(target) });
    map.onZoomTo({ zoom: ZOOM, direction: 'in' });
  },
);
