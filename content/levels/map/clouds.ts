import { radial } from '../../draw/gradients';
import { drift } from '../../skeletons/rig/courses';
import type { Draw, Figure } from '../../skeletons/rig/figure';
import { movement } from '../../skeletons/rig/movement';

const STEP = 210;

const cloud: Draw = () => {
  const puff = (x: number, y: number, r: number) =>
    `<circle cx="${x}" cy="${y}" r="${r}" fill="${radial(['#ffffff', { at: 0.7, color: '#f3f8ff' }, '#d5e3f5'], { x: 0.4, y: 0.3, radius: 0.8 })}"/>`;
  return puff(-70, 16, 62) + puff(72, 20, 58) + puff(2, 30, 70) + puff(-20, -26, 74) + puff(44, -14, 62);
};

/** Lays clouds out in a grid. They float in the animation `idle`. */
function spread(columns: number, rows: number) {
  const places = Array.from({ length: columns * rows }, (_, index) => {
    const column = (index % columns) - (columns - 1) / 2;
    const row = Math.floor(index / columns) - (rows - 1) / 2;
    return { name: `cloud${index}`, x: column * STEP + (row % 2 ? 30 : -30), y: row * STEP };
  });
  const byName = <T>(make: (place: (typeof places)[number], index: number) => T) =>
    Object.fromEntries(places.map((place, index) => [place.name, make(place, index)]));
  return {
    byName,
    figure: {
      width: columns * STEP,
      height: rows * STEP,
      parts: places.map(({ name, x, y }) => ({ name, at: [x, y] as const, size: 1.5, draw: cloud, detail: 0.6 })),
    },
    idle: movement(
      5,
      byName((_, index) => ({ move: drift(10, 6, { late: (index % 5) / 5 }) })),
    ),
  };
}

/** Clouds over an island. They open when its levels are there. */
export function clouds(): Figure {
  const { byName, figure, idle } = spread(3, 4);
  const open = movement(
    0.9,
    byName(({ x, y }) => ({
      move: `0:0,0 0.9:${Math.sign(x) * 420},${-Math.sign(y) * 260}`,
      fade: '0:1 0.35:1 0.9:0',
    })),
  );
  return { ...figure, movements: { idle, old: idle, open } };
}

/** A column of clouds between two islands. */
export function cloudsLine(): Figure {
  const { figure, idle } = spread(1, 5);
  return { ...figure, movements: { animation: idle } };
}
