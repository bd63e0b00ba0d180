import type { DecoratorRecord, Region } from '../../merge/model/Map2d';
import type { FieldRecord } from '../../merge/model/UnitRecord';

/** Content of the island in the bundle `episode_0`. */
export interface Level {
  visibleBox: { height: number; cutLeft: number; cutRight: number };
  /** Rows of cells: 0 sea, 1 lower and 2 upper plateau. */
  map: string[];
  /** Rows of terrain letters; a dot is sea. */
  terrains: string[];
  /** Units that are on the island at the start. */
  field: FieldRecord[];
  regions: Record<string, Region>;
  decorators: DecoratorRecord[];
}
