import type { ByMode, Point } from '../engine';
import { FONTS } from '../framework/core/styles/FONTS';
import { overrideStyles } from '../framework/core/styles/overrideStyles';
import { episodeViewStyle } from '../framework/levels/map/episodeViewStyle';
import { levelViewStyle } from '../framework/levels/map/levelViewStyle';
import { pagesStyle } from '../framework/levels/map/pagesStyle';
import { playButtonStyle } from '../framework/levels/map/views/PlayButtonView';
import { Button } from '../framework/ui/buttons/Button';
import { type Decor, sceneDecors } from '../framework/ui/skins/SceneDecors';

/** Layout of an episode's levels on their island. */
interface Rows {
  columns: number;
  rows: number;
  dx: number;
  dy: number;
  /** Distance of the levels' middle above that of the island. */
  lift: number;
  plantScale: number;
}
/** On portrait screens, the rows leave space for the side bar. */
const upright: Rows = { columns: 3, rows: 5, dx: 138, dy: 145, lift: 22, plantScale: 0.65 };
/** On square screens, the levels stand closer together, between the side bars. */
const square: Rows = { columns: 5, rows: 3, dx: 212, dy: 230, lift: 0, plantScale: 0.85 };
const wide: Rows = { ...square, dx: 290, plantScale: 1.2 };

const place = (column: number, row: number, { columns, rows, dx, dy, lift }: Rows): Point => ({
  x: (column - (columns - 1) / 2) * dx,
  y: (row - (rows - 1) / 2) * dy + lift,
});

/** Returns the position of a level. Every second row runs from right to left, so that the path is continuous. */
function placeLevel(level: number, rows: Rows): Point {
  const row = Math.floor(level / rows.columns);
  const step = level % rows.columns;
  const { x, y } = place(row % 2 ? rows.columns - 1 - step : step, row, rows);
  return { x, y: y + (step % 2 ? 20 : -20) };
}

/** The flag stands beside the last level. */
function placeFlag(rows: Rows): Point {
  const { x, y } = placeLevel(14, rows);
  return { x: x + (rows === upright ? 100 : 110), y: y - 10 };
}

/** The description has room below the title, or on portrait screens above the play button. */
const placeDescription = (rows: Rows): Point => ({ x: 0, y: rows === upright ? -376 : 367 });

const plants = ['tree', 'flowers', 'palm', 'tent', 'flowers', 'tree', 'flowers', 'palm'];

/** Returns the plants of an episode: one in each gap between four levels. */
const plant = (episode: number, rows: Rows) =>
  plants.map((_, gap) => ({
    ...place((gap % (rows.columns - 1)) + 0.5, Math.floor(gap / (rows.columns - 1)) + 0.5, rows),
    image: `@episodes_resources#frame#${plants[(gap * (episode + 1)) % plants.length]}_png`,
    scale: rows.plantScale,
  }));

const byMode = <T>(create: (rows: Rows) => T): ByMode<T> => [create(upright), create(square), create(wide)];

/** Images for the lower corners of the islands during a season. */
const seasons = {
  Halloween: ['pumpkins', 'ghost'],
  Xmas: ['snowman', 'firs'],
  Valentines: ['roses', 'hearts'],
  Easter: ['rabbit', 'nest'],
};

/** Places two images at the lower corners of the islands. */
const atCorners = (left: string, right: string): Decor[] => [
  { image: left, x: { align: 'left', dx: -50 }, y: { align: 'bottom', dy: -40 }, scale: 0.8 },
  { image: right, x: { align: 'right', dx: 50 }, y: { align: 'bottom', dy: -40 }, scale: 0.8 },
];

/** Sets the styles of the map: islands with levels in rows. */
export function dressMap(): void {
  FONTS.EPISODE_TITLE_TEXT = FONTS.WINDOW_TITLE_TEXT!;
  overrideStyles(pagesStyle, { parallax: { layers: [2, 2, 2] } });
  levelViewStyle.positions.levels_1 = Array.from({ length: 15 }, (_, level) =>
    byMode((rows) => placeLevel(level, rows)),
  );
  levelViewStyle.scale = [1, 1.35, 1.35];
  levelViewStyle.avatars = { PlayerView: { x: 0, y: 62, scale: 0.45 } };
  Object.assign(episodeViewStyle, {
    Background: byMode(({ columns, rows, dx, dy }) => ({ width: columns * dx + 70, height: rows * dy + 230 })),
    title: byMode(({ rows, dy }) => ({ x: 0, y: (rows * dy) / 2 + 105 })),
    avatars: { player: { x: -45, y: 28, scale: 0.55 } },
    description: byMode(placeDescription),
    hasTitle: true,
    hasDescription: true,
    comingSoon: { hasGround: true, character: { x: 0, y: -60, image: '@episodes_resources#frame#builders_png' } },
    titleBg: { image: '@windows#frame#window_title_background', width: 420, height: 110, dy: -6 },
    loadAnimation: true,
    oldAnimation: true,
    betweenEpisodesFlag: {
      spine: '@episodes_resources#json#flag_json',
      passed: 'passed',
      notpassed: 'notpassed',
      places: { default: byMode(placeFlag) },
    },
    path: { image: '@episodes_resources#frame#path_png', distance: [25, 44, 44], scale: [0.55, 1, 1] },
    decors: [0, 2, 4].map((episode) => byMode((rows) => plant(episode, rows))),
  });
  for (const [season, [left, right]] of Object.entries(seasons))
    sceneDecors[`episodeView${season}`] = atCorners(
      `@episodes_resources#frame#${left}_png`,
      `@episodes_resources#frame#${right}_png`,
    );
  Object.assign(playButtonStyle.looks, {
    regular: { button_images: Button.Images.button_green },
    hard: { button_images: Button.Images.button_red },
  });
}
