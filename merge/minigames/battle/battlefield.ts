import type { Point } from '../../../engine';

/** Positions of each side from the back of the field to its front, relative to the middle of the field. */
const places = {
  soldiers: [
    { x: -175, y: 382 },
    { x: -321, y: 273 },
    { x: -164, y: 84 },
    { x: -298, y: -69 },
    { x: -292, y: -271 },
    { x: -377, y: -444 },
  ],
  enemies: [
    { x: 180, y: 443 },
    { x: 304, y: 292 },
    { x: 199, y: 96 },
    { x: 148, y: -97 },
    { x: 88, y: -308 },
    { x: 185, y: -482 },
  ],
};
/** The first fighter stands in the middle, the next ones alternately in front of it and behind. */
const order = [2, 3, 0, 4, 1, 5];

export const getPlace = (side: keyof typeof places, index: number): Point => places[side][order[index]!]!;
