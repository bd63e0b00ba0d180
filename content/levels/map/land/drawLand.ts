import type { Point } from '../../../../engine';
import { at, drawScene } from '../../../art/scene';
import type { Shade } from '../../../draw/palette';
import { bridge, PAGE, road } from '../route';
import { drawBridge } from './drawBridge';
import { drawCoast, type Island, outline } from './drawCoast';
import type { Land } from './Land';
import { joinSmoothly, stroke } from './lines';
import { plant } from './plant';
import { drawRiver } from './river';

/** Colour of the sea around the pages. */
export const SEA = '#35abd9';

const island: Island = { y: PAGE.height / 2, width: 552, height: 885 };
/** The island behind the last episode. */
const site: Island = { y: 640, width: 400, height: 455 };
/** Height of the shores where the bridges begin. */
const LOWER_SHORE = 190;
const UPPER_SHORE = PAGE.height - 196;

const drawPage = (content: string) =>
  `<rect width="${PAGE.width}" height="${PAGE.height}" fill="${SEA}"/>` +
  `<g transform="translate(${PAGE.width / 2} ${PAGE.height})">${content}</g>`;

/** Draws the page of an episode: its island in the sea, the road through it, and a bridge to each neighbour. */
export const drawLand = (land: Land): string =>
  drawPage(
    drawCoast(island, land) +
      drawRiver(land, outline(island)) +
      drawRoad(road, land.road) +
      drawBridge({ x: 0, y: -10 }, { x: 0, y: LOWER_SHORE }) +
      drawBridge({ x: 0, y: UPPER_SHORE }, { x: 0, y: PAGE.height + 10 }) +
      drawBridge(bridge.from, bridge.to) +
      drawScene(plant(island, land), land.shadow),
  );

/** Draws the page behind the last episode: a small island, on which the next one is being built. */
export const drawSite = (land: Land): string =>
  drawPage(
    drawCoast(site, land) +
      drawRoad(
        road.filter(({ y }) => y < 330),
        land.road,
      ) +
      drawBridge({ x: 0, y: -10 }, { x: 0, y: LOWER_SHORE }) +
      drawScene(
        [
          at('palm-tree', -270, 800, 170),
          at('palm-tree', 290, 860, 150),
          at('palm-tree', -300, 480, 130),
          at('wood', 260, 480, 90),
          at('rock', -210, 420, 70),
          at('construction', 250, 640, 100),
          at('hut', -90, 950, 150),
          at('palm-tree', 60, 960, 150),
        ],
        land.shadow,
      ),
  );

function drawRoad(places: readonly Point[], [light, edge]: Shade): string {
  const way = joinSmoothly(
    places.filter(({ y }, index) => index % 15 === 0 && y > LOWER_SHORE - 40 && y < UPPER_SHORE + 40),
  );
  return (
    stroke(way, edge, 58, 'transform="translate(0 4)"') +
    stroke(way, light, 48) +
    stroke(way, '#fff', 22, 'opacity=".22"')
  );
}
