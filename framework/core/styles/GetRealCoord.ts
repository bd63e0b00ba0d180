/** Stands for the lower edge in a style table. */
export const ALIGN_BOTTOM = 'b';

/** Returns the coordinate that a style means, for a node of this height with its anchor in the middle. */
export function GetRealCoord(value: number | typeof ALIGN_BOTTOM, { height }: { height: number }): number {
  return value === ALIGN_BOTTOM ? height / 2 : value;
}
