import { levels, PAGE } from '../content/levels/map/route';
import type { ByMode, Point } from '../engine';
import { FONTS } from '../framework/core/styles/FONTS';
import { overrideStyles } from '../framework/core/styles/overrideStyles';
import { episodeViewStyle } from '../framework/levels/map/episodeViewStyle';
import { levelViewStyle } from '../framework/levels/map/levelViewStyle';
import { pagesStyle } from '../framework/levels/map/pagesStyle';
import { playButtonStyle } from '../framework/levels/map/views/PlayButtonView';
import { Button } from '../framework/ui/buttons/Button';
import { type Decor, sceneDecors } from '../framework/ui/skins/SceneDecors';

/** Returns the position from the middle of the page. */
const onPage = ({ x, y }: Point): Point => ({ x, y: y - PAGE.height / 2 });

/** Images beside the entrance of the islands during a season. */
const seasons = {
  Halloween: ['pumpkins', 'ghost'],
  Xmas: ['snowman', 'firs'],
  Valentines: ['roses', 'hearts'],
  Easter: ['rabbit', 'nest'],
};

/** Things in the sea, on both sides of an island. Portrait screens don't show them. */
const sea = (...things: readonly (readonly [name: string, x: number, y: number])[]): ByMode<readonly Decor[]> => {
  const decors = things.map(([name, x, y]) => ({
    json: `@episodes_resources#json#${name}_json`,
    animation: 'idle',
    ...onPage({ x, y }),
  }));
  return [[], decors, decors];
};

const besideEntrance = (left: string, right: string): Decor[] => [
  { image: left, x: PAGE.width / 2 - 200, y: 330, scale: 0.8 },
  { image: right, x: PAGE.width / 2 + 200, y: 330, scale: 0.8 },
];

/** Sets the styles of the map: islands above each other, with a road through all of them. */
export function dressMap(): void {
  FONTS.EPISODE_TITLE_TEXT = FONTS.WINDOW_TITLE_TEXT!;
  overrideStyles(pagesStyle, {
    direction: 'vertical',
    noAutoScroll: true,
    prevEpisodeShowed: true,
    horizontalScrollDisabled: true,
    height: PAGE.height,
    firstOffset: 150,
    entrance: { levelsBelow: onPage({ x: 0, y: 960 }).y, shown: onPage({ x: 0, y: 560 }).y },
    parallax: { layers: [1, 1, 1] },
  });
  levelViewStyle.positions.levels_1 = levels.map(onPage);
  levelViewStyle.scale = 1.05;
  levelViewStyle.avatars = { PlayerView: { x: 0, y: 62, scale: 0.45 } };
  Object.assign(episodeViewStyle, {
    Background: PAGE,
    lands: ['land_meadow', 'land_winter'],
    title: onPage({ x: 0, y: 235 }),
    avatars: { player: { x: -45, y: 28, scale: 0.55 } },
    description: onPage({ x: 0, y: 380 }),
    hasTitle: true,
    hasDescription: true,
    loadAnimation: true,
    // Visible also when the map shows only the lower end of the page.
    text: onPage({ x: 0, y: 750 }),
    comingSoon: { character: { ...onPage({ x: 0, y: 650 }), image: '@episodes_resources#frame#builders_png' } },
    titleBg: { image: '@windows#frame#window_title_background', width: 420, height: 110, dy: -6 },
    oldAnimation: true,
    decors: [
      sea(
        ['waves', -860, 160],
        ['sailboat', 800, 330],
        ['waves', 1060, 560],
        ['whale', -830, 620],
        ['waves', -1120, 900],
        ['waves', 860, 1000],
        ['islet', 930, 1330],
        ['waves', -830, 1420],
        ['sailboat', -900, 1800],
        ['waves', 1000, 1850],
      ),
      sea(
        ['waves', 860, 160],
        ['islet', -880, 420],
        ['waves', -1100, 700],
        ['waves', 900, 640],
        ['sailboat', 820, 980],
        ['waves', -850, 1160],
        ['whale', -860, 1520],
        ['waves', 1050, 1450],
        ['waves', 840, 1860],
      ),
    ],
    betweenEpisodesFlag: {
      spine: '@episodes_resources#json#flag_json',
      passed: 'passed',
      notpassed: 'notpassed',
      places: { default: onPage({ x: 90, y: 1890 }) },
    },
  });
  for (const [season, [left, right]] of Object.entries(seasons))
    sceneDecors[`episodeView${season}`] = besideEntrance(
      `@episodes_resources#frame#${left}_png`,
      `@episodes_resources#frame#${right}_png`,
    );
  Object.assign(playButtonStyle.looks, {
    regular: { button_images: Button.Images.button_green },
    hard: { button_images: Button.Images.button_red },
  });
}
