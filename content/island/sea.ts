import type { Cell } from '../../merge/model/Cell';
import { define } from '../draw/drawing';
import type { Picture } from '../source';
import { CELL } from '../terrain/cell';
import { composeLevel } from './composeLevel';
import type { Level } from './Level';

/** Island units for each pixel of the image, which the game stretches over the whole map. */
const GRAIN = 24;

/** Colours of the water, from the open sea, which has the colour of the page, to the shallow water around the land. */
const colors = { open: '#2fa5d8', deep: '#2594ca', slope: '#43b7e2', shallow: '#62cfeb' };

/** Dark areas of the open sea, as fractions of the map. */
const depths = [
  [0.1, 0.2, 0.1],
  [0.16, 0.72, 0.13],
  [0.52, 0.05, 0.07],
  [0.75, 0.9, 0.12],
  [0.93, 0.42, 0.08],
  [0.3, 0.5, 0.07],
  [0.86, 0.22, 0.06],
] as const;

const level = composeLevel();
const { cutLeft, cutRight, height: shownHeight } = level.visibleBox;
const rows = level.map.length;
const width = Math.round((rows * CELL.width * (1 - cutLeft - cutRight)) / GRAIN);
const height = Math.round((rows * CELL.height * shownHeight) / GRAIN);

export const sea: Picture = {
  key: 'sea',
  width,
  height,
  bleeds: true,
  // The image is enlarged so much that reduced colours would show as bands.
  quality: 100,
  svg: () => {
    const land = listLand(level).map(drawCell).join('');
    const patches = depths
      .map(
        ([x, y, size]) => `<ellipse cx="${x * width}" cy="${y * height}" rx="${size * width}" ry="${size * height}"/>`,
      )
      .join('');
    return (
      `<rect width="${width}" height="${height}" fill="${colors.open}"/>` +
      `<g fill="${colors.deep}" filter="${blur(7)}">${patches}</g>` +
      `<path d="${land}" fill="${colors.slope}" stroke="${colors.slope}" stroke-width="16" filter="${blur(7)}"/>` +
      `<path d="${land}" fill="${colors.shallow}" stroke="${colors.shallow}" stroke-width="4" filter="${blur(2.5)}"/>` +
      `<rect width="${width}" height="${height}" fill="none" stroke="${colors.open}" stroke-width="8" filter="${blur(2)}"/>`
    );
  },
};

const blur = (size: number) =>
  define(
    `<filter id="%id" filterUnits="userSpaceOnUse" x="0" y="0" width="${width}" height="${height}"><feGaussianBlur stdDeviation="${size}"/></filter>`,
  );

const listLand = ({ map }: Level): Cell[] =>
  map.flatMap((row, y) => [...row].flatMap((mark, x) => (mark === '0' ? [] : [{ x, y }])));

/** Returns the polygon of a cell. */
function drawCell({ x, y }: Cell): string {
  const [wide, high] = [CELL.width / GRAIN, CELL.height / GRAIN];
  const left = ((x + y) * wide) / 2 - rows * wide * cutLeft;
  const middle = ((y - x + rows) * high) / 2 - (rows * high * (1 - shownHeight)) / 2;
  const points = [
    left,
    middle,
    left + wide / 2,
    middle - high / 2,
    left + wide,
    middle,
    left + wide / 2,
    middle + high / 2,
  ];
  const [a, b, c, d, e, f, g, h] = points.map((value) => value.toFixed(1));
  return `M${a} ${b}L${c} ${d}L${e} ${f}L${g} ${h}Z`;
}
