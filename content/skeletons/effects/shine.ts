/*
 * Supplies two reusable lights: a group of sparkles to be built into other figures, and a complete
 * figure of turning beams. The sparkles divide one loop evenly among their places, while the beams
 * all hang on a single turning part.
 */
import { breathe, spin } from '../rig/courses';
import type { Figure } from '../rig/figure';
import { movement } from '../rig/movement';
import { type Act, act, together } from './compose';
import { glow, ray, sparkle } from './lights';

/** Sparkles that appear one after the other, endlessly, at the places "x,y x,y …". */
export function twinkles(places: string, seconds: number, tints: readonly string[] = ['ffffff'], size = 0.8): Act {
  const points = places.split(' ').map((place) => place.split(',').map(Number) as [number, number]);
  return together(
    points.map((at, index) => {
      // Turns a fraction of this sparkle's turn into seconds, rounded to hundredths. With five
      // places in 2.4 s, the second sparkle starts at 0.48, peaks at 0.74 and is gone at 0.96 s,
      // when the third starts.
      const time = (fraction: number) => +(seconds * Math.min(1, (index + fraction) / points.length)).toFixed(2);
      const grown = size * (index % 2 ? 0.7 : 1);
      const course = `${time(0)}:0 ${time(0.55)}:${grown} ${time(1)}:0`;
      const part = { at, tint: tints[index % tints.length]! };
      // The names are numbered from 1 in every call, so a figure can hold only one such group
      // without a clash.
      return act(`twinkle${index + 1}`, sparkle, part, { size: course, turn: `0:0/ ${seconds}:180` });
    }),
  );
}

/** Beams that turn slowly behind something precious. */
export const shining = (size: number, tint = 'fff0a0', seconds = 9): Figure => {
  // A size of 330 draws the beams at scale 1; 400 gives about 1.21.
  const scale = size / 330;
  // The wheel has no drawing of its own: turning it carries all eight rays along, each 45 degrees
  // from the next. The light is not attached to it and only breathes.
  return {
    width: size,
    height: size,
    parts: [
      { name: 'wheel', at: [0, 0] },
      ...Array.from({ length: 8 }, (_, index) => ({
        name: `ray${index}`,
        on: 'wheel',
        at: [0, 0] as const,
        turn: index * 45,
        size: index % 2 ? scale : scale * 1.1,
        draw: ray,
        tint,
        opacity: 0.8,
        detail: 0.6,
      })),
      { name: 'light', at: [0, 0], size: scale * 1.7, draw: glow, tint },
    ],
    movements: { idle: movement(seconds, { wheel: { turn: spin() }, light: { size: breathe(0.08, { rounds: 4 }) } }) },
  };
};
