/** A place on the island: column and row of the map. */
export interface Cell {
  x: number;
  y: number;
}
