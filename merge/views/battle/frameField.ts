import type { Point, Size } from '../../../engine';
import { battleSceneStyle } from './battleStyle';

export interface FieldFrame {
  zoom: number;
  /** Field coordinate shown in the middle of the screen, and visible width to either side of it. */
  middle: number;
  edge: number;
  /** True when there is room for something in the foreground. */
  isHigh: boolean;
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
  /** `lift` limits how far a high screen lifts the squads off its lower edge. */
  const frame = (top: number, lift = Number.POSITIVE_INFINITY): FieldFrame => {
    const zoom = Math.min(nearest, width / 2 / reach, height / (top - low + margin.y));
    const free = height / zoom - (top - low + margin.y);
    const below = margin.y / 2 + Math.min(free / 2, lift);
    return { zoom, middle: low - below + height / zoom / 2, edge: width / 2 / zoom, isHigh: free > margin.foreground };
  };
  const usual = frame(high);
  if (usual.edge > reach + leaders.room) return usual;
  const behind = high + leaders.behind;
  return { ...frame(behind, margin.foreground), behind };
}
