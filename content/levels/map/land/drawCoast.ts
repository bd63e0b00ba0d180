import type { Point } from '../../../../engine';
import { Random } from '../../../../framework/core/Random';
import { vertical } from '../../../draw/gradients';
import { palette } from '../../../draw/palette';
import type { Land } from './Land';
import { fill, joinSmoothly, stroke } from './lines';

/** An island, by its middle and the distances of its shores from there. */
export interface Island {
  y: number;
  width: number;
  height: number;
}

const CORNERS = 64;
const SPOTS = 30;
const GRASSES = 280;

/** Returns the corners of the shore, or of a line inside it. */
export const findShore = ({ y, width, height }: Island, inset = 0): Point[] =>
  Array.from({ length: CORNERS }, (_, corner) => {
    const angle = (corner / CORNERS) * 2 * Math.PI;
    const waves = 26 * Math.sin(3 * angle + 2) + 20 * Math.sin(5 * angle + 1) + 14 * Math.sin(9 * angle);
    const bend = (way: number, size: number) => Math.sign(way) * Math.sqrt(Math.abs(way)) * (size - inset + waves);
    return { x: bend(Math.cos(angle), width), y: y + bend(Math.sin(angle), height) };
  });

export const outline = (island: Island, inset?: number) => joinSmoothly(findShore(island, inset), { isClosed: true });

/** Draws an island without anything on it: shallow water, a cliff, the beach and the meadow. */
export function drawCoast(island: Island, { ground, spots, grass, beach, cliff }: Land): string {
  const coast = outline(island);
  const meadow = outline(island, 34);
  Random.seed(3);
  const scatter = (amount: number, draw: (x: number, y: number, index: number) => string) =>
    Array.from({ length: amount }, (_, index) => {
      const y = Random.random(island.y - island.height, island.y + island.height);
      return draw(Random.random(-island.width, island.width), -y, index);
    }).join('');
  return (
    stroke(coast, '#7fdcec', 96, 'opacity=".28"') +
    stroke(coast, '#a5eaf3', 62, 'opacity=".4"') +
    fill(coast, '#123a5c', 'opacity=".18" transform="translate(0 56)"') +
    stroke(coast, palette.foam, 26, 'opacity=".8" transform="translate(0 40)"') +
    fill(coast, cliff[1], 'transform="translate(0 40)"') +
    fill(coast, cliff[0], 'transform="translate(0 22)"') +
    fill(coast, beach) +
    fill(meadow, ground[1]) +
    `<clipPath id="meadow"><path d="${meadow}"/></clipPath><g clip-path="url(#meadow)">` +
    fill(outline(island, 44), vertical(ground[0], ground[0], ground[1]), 'transform="translate(0 -6)"') +
    scatter(SPOTS, (x, y, index) => {
      const width = Random.random(90, 210);
      return `<ellipse cx="${x}" cy="${y}" rx="${width}" ry="${width / 2}" fill="${spots[index % 2]}" opacity=".5"/>`;
    }) +
    scatter(GRASSES, (x, y) => stroke(`M${x} ${y}l-5 -10m5 10l0 -13m0 13l6 -9`, grass, 3, 'opacity=".7"')) +
    '</g>'
  );
}
