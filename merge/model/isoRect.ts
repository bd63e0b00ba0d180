import type { Cell } from './Cell';

/** A rectangle on the screen in cell units: its lower left cell, width and height. */
export interface IsoRect {
  x: number;
  y: number;
  width: number;
  height: number;
}

export function isoRectContainsPoint(rect: IsoRect, x: number, y: number): boolean {
  const dx = x - rect.x;
  const dy = y - rect.y;
  const across = (dx + dy) / 2;
  const up = (dx - dy) / 2;
  return across >= 0 && across <= rect.width && up >= 0 && up <= rect.height;
}

export const isoRectGetCenter = ({ x, y, width, height }: IsoRect): Cell => ({
  x: Math.round(x + width / 2 + height / 2),
  y: Math.round(y + width / 2 - height / 2),
});
