import type { Point } from '../../../../engine';
import type { Land } from './Land';
import { joinSmoothly, stroke } from './lines';

/** From shore to shore, under the bridge between two levels. */
export const river: readonly Point[] = [
  { x: -700, y: 1085 },
  { x: -520, y: 1050 },
  { x: -380, y: 1085 },
  { x: -230, y: 1010 },
  { x: -80, y: 1015 },
  { x: 17, y: 1070 },
  { x: 104, y: 1120 },
  { x: 191, y: 1170 },
  { x: 320, y: 1185 },
  { x: 470, y: 1120 },
  { x: 700, y: 1170 },
];
export const lake = { x: -330, y: 1048, width: 115, height: 58 };

/** Draws the river with its lake, in the island's outline. */
export function drawRiver({ beach, water }: Land, coast: string): string {
  const flow = joinSmoothly(river);
  const pond = (border: number, color: string, dy = 0) =>
    `<ellipse cx="${lake.x}" cy="${dy - lake.y}" rx="${lake.width + border}" ry="${lake.height + border}" fill="${color}"/>`;
  const foam = (opacity: number, dashes: string, dy: number) =>
    stroke(flow, '#fff', 4, `opacity="${opacity}" stroke-dasharray="${dashes}" transform="translate(0 ${dy})"`);
  return (
    `<clipPath id="coast"><path d="${coast}"/></clipPath><g clip-path="url(#coast)">` +
    stroke(flow, beach, 82) +
    pond(15, beach) +
    stroke(flow, water[1], 64) +
    pond(6, water[1]) +
    stroke(flow, water[0], 52, 'transform="translate(0 5)"') +
    pond(0, water[0], 5) +
    foam(0.55, '46 70', -8) +
    foam(0.4, '30 96', 14) +
    '</g>'
  );
}
