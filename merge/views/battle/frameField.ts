import type { Point, Size } from '../../../engine';
import { battleSceneStyle } from './battleStyle';

export interface FieldFrame {
  zoom: number;
  /** What stands in the middle of the screen, and how far one sees from there to either side. */
  middle: number;
  edge: number;
  /** Where those stand who only watch, if there is no room for them beside the squads. */
  behind?: number;
}

/** Shows all who fight: a few from near, many on a narrow screen from farther away. Each has his place on the field. */
export function frameField(places: readonly Point[], { width, height }: Size): FieldFrame {
  const { margin, zoom: nearest, watchers } = battleSceneStyle;
  /** From here on outwards there is nobody. */
  const reach = Math.max(...places.map(({ x }) => Math.abs(x))) + margin.x;
  const [low, high] = [Math.min(...places.map(({ y }) => y)), Math.max(...places.map(({ y }) => y))];
  const frame = (top: number): FieldFrame => {
    const zoom = Math.min(nearest, width / 2 / reach, height / (top - low + margin.y));
    return { zoom, middle: (low + top) / 2, edge: width / 2 / zoom };
  };
  const usual = frame(high);
  if (usual.edge > reach + watchers.room) return usual;
  const behind = high + watchers.behind;
  return { ...frame(behind), behind };
}
