import { define } from './drawing';

/** A colour, or a colour with its place (0..1) and opacity. */
export type Stop = string | { at?: number; color: string; opacity?: number };

/** Paint for `fill` or `stroke` that runs down the shape: `fill="${vertical('#fff', '#ccc')}"`. */
export const vertical = (...stops: Stop[]) => linear(90, stops);

/** Paint that runs from the left to the right of the shape. */
export const horizontal = (...stops: Stop[]) => linear(0, stops);

/** Paint that runs across the shape; 0 degrees points right, 90 down. */
export function linear(degrees: number, stops: readonly Stop[]): string {
  const x = Math.cos((degrees * Math.PI) / 180) / 2;
  const y = Math.sin((degrees * Math.PI) / 180) / 2;
  const line = [0.5 - x, 0.5 - y, 0.5 + x, 0.5 + y].map((value) => +value.toFixed(3));
  return define(
    `<linearGradient id="%id" x1="${line[0]}" y1="${line[1]}" x2="${line[2]}" y2="${line[3]}">${marks(stops)}</linearGradient>`,
  );
}

/** Paint that spreads from a point of the shape (shares of its box) outwards. */
export function radial(stops: readonly Stop[], { x = 0.5, y = 0.5, radius = 0.5 } = {}): string {
  return define(`<radialGradient id="%id" cx="${x}" cy="${y}" r="${radius}">${marks(stops)}</radialGradient>`);
}

function marks(stops: readonly Stop[]): string {
  return stops
    .map((stop, index) => {
      const {
        color,
        at = index / Math.max(1, stops.length - 1),
        opacity = 1,
      } = typeof stop === 'string' ? { color: stop } : stop;
      return `<stop offset="${+at.toFixed(3)}" stop-color="${color}"${opacity < 1 ? ` stop-opacity="${opacity}"` : ''}/>`;
    })
    .join('');
}
