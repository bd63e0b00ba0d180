import type { Node } from '../../../../engine';
import { quarvel } from '../../../quarvel';
import type { BuildingView } from './WorldMap';

/** Outlines all buildings while a developer holds the key "b". */
export function outlineBuildings(map: Node, listViews: () => Iterable<BuildingView>): void {
  if (!quarvel.config.debugMode) return;
  const outline = ({ key, type, repeat }: KeyboardEvent) => {
    if (key !== 'b' || repeat) return;
    for (const view of listViews()) {
      const { building } = view;
      if (type === 'keyup') view.cleanupBorder?.();
      else view.debugBorder?.(`${building.id ?? building.name}\nStages: ${building.amountStages?.() ?? 0}`);
    }
  };
  for (const type of ['keydown', 'keyup'] as const) {
    window.addEventListener(type, outline);
    map.registerCleanupCallback(() => window.removeEventListener(type, outline));
  }
}
