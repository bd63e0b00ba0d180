import type { Point, Size } from '../../../engine';
import { battleSceneStyle } from './battleStyle';

export interface FieldFrame {
  zoom: number;
  /** Field coordinate shown in the middle of the screen, and visible width to either side of it. */
  middle: number;
  edge: number;
  /** Height at which the leaders stand behind the squads, when there is no room beside them. */
  behind?: number;
}

/**
 * Chooses zoom and position so that all fighters are visible: close-up for a few, farther away for many or on a narrow
 * screen.
 */
export function frameField(places: readonly Point[], { width, height }: Size): FieldFrame {
  const { margin, zoom: nearest, leaders } = battleSceneStyle;
  /** Half the width that the fighters take. */
  const reach = Math.max(...places.map(({ x }) => Math.abs(x))) + margin.x;
  const [low, high] = [Math.min(...places.map(({ y }) => y)), Math.max(...places.map(({ y }) => y))];
  const frame = (top: number): FieldFrame => {
    const zoom = Math.min(nearest, width / 2 / reach, height / (top - low + margin.y));
    return { zoom, middle: (low + top) / 2, edge: width / 2 / zoom };
  };
  const usual = frame(high);
  if (usual.edge > reach + leaders.room) return usual;
  const behind = high + leaders.behind;
  return { ...frame(behind), behind };
}
