import { define } from './drawing';

/** A colour, or a colour with its position (0 to 1) and opacity. */
export type Stop = string | { at?: number; color: string; opacity?: number };

/** Gradient from top to bottom, for `fill` or `stroke`: `fill="${vertical('#fff', '#ccc')}"`. */
export const vertical = (...stops: Stop[]) => linear(90, stops);

/** Gradient from left to right. */
export const horizontal = (...stops: Stop[]) => linear(0, stops);

/** Gradient in any direction: 0 degrees points right, 90 down. */
export function linear(degrees: number, stops: readonly Stop[]): string {
  const x = Math.cos((degrees * Math.PI) / 180) / 2;
  const y = Math.sin((degrees * Math.PI) / 180) / 2;
  const line = [0.5 - x, 0.5 - y, 0.5 + x, 0.5 + y].map((value) => +value.toFixed(3));
  return define(
    `<linearGradient id="%id" x1="${line[0]}" y1="${line[1]}" x2="${line[2]}" y2="${line[3]}">${marks(stops)}</linearGradient>`,
  );
}

/** Gradient from a point outwards. The point and the radius are fractions of the shape's size. */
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
