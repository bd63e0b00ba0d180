import type { Point } from '../../../../engine';

const write = ({ x, y }: Point) => `${+x.toFixed(1)} ${+(-y).toFixed(1)}`;

/** Returns the path of a smooth line through places, whose `y` grows upwards. */
export function joinSmoothly(places: readonly Point[], { isClosed = false } = {}): string {
  const last = places.length - 1;
  const get = (index: number) =>
    places[isClosed ? (index + places.length) % places.length : Math.min(last, Math.max(0, index))]!;
  const lean = (place: Point, from: Point, to: Point) => ({
    x: place.x + (to.x - from.x) / 6,
    y: place.y + (to.y - from.y) / 6,
  });
  const bends = Array.from({ length: isClosed ? places.length : last }, (_, index) => {
    const [before, from, to, after] = [get(index - 1), get(index), get(index + 1), get(index + 2)];
    return `C${write(lean(from, before, to))} ${write(lean(to, after, from))} ${write(to)}`;
  });
  return `M${write(get(0))}${bends.join('')}${isClosed ? 'Z' : ''}`;
}

/** Draws a line with round ends. */
export const stroke = (path: string, color: string, width: number, attributes = '') =>
  `<path d="${path}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" ${attributes}/>`;

export const fill = (path: string, paint: string, attributes = '') =>
  `<path d="${path}" fill="${paint}" ${attributes}/>`;
