export interface Cell {
  x: number;
  y: number;
}

/** A unit that the level places. */
export interface FieldUnit extends Cell {
  code: string;
  stage: number;
}

/** A picture that only decorates: `code` is its frame, `dx` and `dy` move it from the middle of its cell. */
export interface Decorator extends Cell {
  code: string;
  dx?: number;
  dy?: number;
  rotation?: number;
  scale?: number;
}

/** The island as the bundle `episode_0` holds it. */
export interface Level {
  visibleBox: { height: number; cutLeft: number; cutRight: number };
  /** Rows of cells: 0 sea, 1 lower and 2 upper plateau. */
  map: string[];
  /** Rows of terrain letters, a dot at sea. */
  terrains: string[];
  field: FieldUnit[];
  regions: Record<string, { positions: Cell[]; head?: Cell }>;
  decorators: Decorator[];
}
