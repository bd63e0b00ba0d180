import { type Movement, movement } from './rig/movement';

interface Leap {
  /** Time of the blow in seconds; the figure has landed beside its enemy by then. */
  blow: number;
  /** Distance of the leap, in the units of the battlefield. `height` uses the same units. */
  reach: number;
  height: number;
  /** Scale of the figure. Its shadow stays on the ground. */
  scale: number;
}

/** Adds a leap to an attack: towards an enemy on the left, and back after the blow. */
export function leaping({ seconds, parts, order }: Movement, { blow, reach, height, scale }: Leap): Movement {
  const [start, leave, home] = [blow * 0.45, blow + 0.25, seconds - 0.05];
  const way = [
    [0, 0, 0],
    [start, 0, 0],
    [(start + blow) / 2, 0.55, 1],
    [blow, 1, 0],
    [leave, 1, 0],
    [(leave + home) / 2, 0.45, 0.7],
    [home, 0, 0],
  ] as const;
  const course = (point: (far: number, high: number) => [number, number]) =>
    way.map(([time, far, high]) => ({ time, value: point(far, high) }));
  return movement(
    seconds,
    {
      ...parts,
      root: { move: () => course((far, high) => [-reach * far, height * high]) },
      shadow: { move: () => course((_far, high) => [0, (-height * high) / scale]) },
    },
    order,
  );
}
