import type { Draw, Figure, Part } from '../rig/figure';
import { type Moves, movement } from '../rig/movement';

/** A step of an effect: parts and their movements. */
export interface Act {
  parts: Part[];
  moves: Record<string, Moves>;
}

/** Creates an act with a single part. */
export const act = (name: string, draw: Draw, part: Partial<Part>, moves: Moves): Act => ({
  parts: [{ name, at: [0, 0], ...part, draw }],
  moves: { [name]: moves },
});

export interface Scatter {
  count: number;
  /** Distances from the middle at which the parts end and start. */
  reach: number;
  from?: number;
  /** Seconds at which they leave, and of their flight. */
  start?: number;
  seconds: number;
  /** Factor for the vertical distance: below 1 for effects on the ground. */
  flat?: number;
  /** Distance that the parts sink; negative to rise. */
  fall?: number;
  size?: number;
  /** Degrees that each part rotates. */
  spin?: number;
  /** The parts get these colours in turn. */
  tints?: readonly string[];
  at?: readonly [number, number];
  /** Limits the directions: from and to, in degrees anticlockwise from the right. */
  between?: readonly [number, number];
  on?: string;
  detail?: number;
}

/** Lets many copies of a drawing fly apart. Directions and distances vary slightly, and are the same each time. */
export function scatter(name: string, draw: Draw, options: Scatter): Act {
  const {
    count,
    reach,
    from = 0,
    start = 0,
    seconds,
    flat = 1,
    fall = 0,
    size = 1,
    spin = 0,
    tints = ['ffffff'],
    at = [0, 0],
    between = [0, 360],
    on,
    detail,
  } = options;
  const parts: Part[] = [];
  const moves: Record<string, Moves> = {};
  for (let index = 0; index < count; index++) {
    const uneven = ((index * 7) % 5) / 5;
    const wide = (between[1] - between[0]) / (between[1] - between[0] === 360 ? count : Math.max(1, count - 1));
    const turn = ((between[0] + wide * (index + (count > 4 ? uneven * 0.4 : 0))) * Math.PI) / 180;
    const [x, y] = [Math.cos(turn), Math.sin(turn) * flat];
    const far = reach * (0.75 + 0.35 * uneven);
    const place = (fraction: number, sink: number) =>
      `${tidy(x * (from + (far - from) * fraction))},${tidy(y * (from + (far - from) * fraction) - sink)}`;
    const time = (fraction: number) => tidy(start + seconds * fraction * (0.85 + 0.15 * uneven), 2);
    const own = `${name}${index + 1}`;
    const grown = tidy(size * (0.7 + 0.45 * uneven), 2);
    parts.push({
      name: own,
      at,
      draw,
      tint: tints[index % tints.length]!,
      ...(on && { on }),
      detail,
      ...(start > 0 && { opacity: 0 }),
    });
    moves[own] = {
      move: `${time(0)}:${place(0, 0)} ${time(0.35)}:${place(0.7, fall * 0.1)} ${time(1)}:${place(1, fall)}`,
      size: `${time(0)}:0 ${time(0.2)}:${grown} ${time(0.6)}:${grown} ${time(1)}:0`,
      ...(spin && { turn: `${time(0)}:0/ ${time(1)}:${index % 2 ? spin : -spin}` }),
      ...(start > 0 && { fade: `0:0= ${time(0)}:1` }),
    };
  }
  return { parts, moves };
}

const tidy = (value: number, digits = 1) => +value.toFixed(digits);

/** Combines several acts; later ones are in front. */
export const together = (acts: readonly Act[]): Act => ({
  parts: acts.flatMap(({ parts }) => parts),
  moves: Object.assign({}, ...acts.map(({ moves }) => moves)),
});

/** Returns the moves that hide the parts of an act in movements without it. */
export const unseen = ({ parts }: Act): Record<string, Moves> =>
  Object.fromEntries(parts.map(({ name }) => [name, { fade: '0:0' }]));

/** Creates a figure that plays the acts as its only animation. */
export function effect(size: readonly [number, number], seconds: number, acts: readonly Act[]): Figure {
  const { parts, moves } = together(acts);
  return { width: size[0], height: size[1], parts, movements: { animation: movement(seconds, moves) } };
}
