import type { DecoratorRecord, Region } from '../../merge/model/Map2d';
import type { FieldRecord } from '../../merge/model/UnitRecord';

/** The island as the bundle `episode_0` holds it. */
export interface Level {
  visibleBox: { height: number; cutLeft: number; cutRight: number };
  /** Rows of cells: 0 sea, 1 lower and 2 upper plateau. */
  map: string[];
  /** Rows of terrain letters, a dot at sea. */
  terrains: string[];
  /** The units that stand there from the start. */
  field: FieldRecord[];
  regions: Record<string, Region>;
  decorators: DecoratorRecord[];
}
