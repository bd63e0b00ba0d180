import type { Terrain } from './terrains';

/**
 * A small detail of the ground at (x, y): a tuft of grass, a ripple of sand. With `size` 1 it is about 20 pixels wide.
 */
export function growth({ growth, mark, light }: Terrain, x: number, y: number, size = 1): string {
  const place = `transform="translate(${x} ${y}) scale(${size})"`;
  const line = (path: string, color: string, width: number) =>
    `<path d="${path}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round"/>`;
  switch (growth) {
    case 'grass':
      return `<g ${place}>${line('M-8 0Q-7 -6 -11 -9M-3 1Q-2 -8 -4 -13M3 1Q3 -8 7 -12M8 0Q8 -5 12 -7', mark, 2.6)}</g>`;
    case 'snow':
      return `<g ${place}><path d="M-13 1Q-9 -7 -2 -5Q5 -10 12 1Z" fill="${light}"/>${line('M-14 2Q0 5 13 2', mark, 2.2)}</g>`;
    case 'clover':
      return (
        `<g ${place}>${line('M0 2L0 -5', mark, 2.2)}<circle cx="-4" cy="-6" r="4" fill="${mark}"/>` +
        `<circle cx="4" cy="-6" r="4" fill="${mark}"/><circle cx="0" cy="-11" r="4" fill="${mark}"/></g>`
      );
    case 'ripples':
      return `<g ${place}>${line('M-14 0Q-7 -5 0 0T14 0', mark, 2.4)}${line('M-7 6Q-3 3 2 6T10 6', mark, 2)}</g>`;
    case 'reeds':
      return `<g ${place}>${line('M-6 1Q-6 -8 -9 -12M0 1L0 -15M6 1Q6 -7 10 -10', mark, 2.4)}<circle cy="-16" r="2.6" fill="${light}"/></g>`;
  }
}
