import type { ByMode } from '../../../engine';
import { addFonts } from '../../../framework/core/styles/addFonts';
import { Color } from '../../../framework/core/styles/Color';
import { styleTable } from '../../../framework/core/styles/styles';
import { fonts } from '../../styles/fonts';
import type { PersonPlace } from '../WindowPerson';

addFonts({
  MINE_NUMBER_TEXT: { ...fonts.BUTTON_TEXT, size: 64 },
  MINE_TOTAL_TEXT: { ...fonts.BUTTON_TEXT, size: 46 },
  MINE_VICTORY_TEXT: { ...fonts.BUTTON_TEXT, size: 84 },
  MINE_TEXT: fonts.DARK_TEXT!,
});

const center = { align: 'center' as const };

export const mineSceneStyle = styleTable('MineGameScene', {
  /** In portrait the field makes room for the dragon below it. */
  field: { dy: [-20, -67, -67] as ByMode<number>, sideRoom: 40, rooms: [680, 330, 330] as ByMode<number> },
  progress: { width: 960, height: 60, bottom: 20 },
  guide: { scales: [0.5, 0.7, 1] as ByMode<number>, margin: 24 },
});

/** Distances from the middle or the edges of the screen. The dragon fits between the field and the progress bar. */
export const mineSceneryStyle = styleTable('MineScenery', {
  lantern: { x: 120, height: 240 },
  crystal: { x: 60 },
  dragon: { x: 30, margin: 24, scale: 0.78 },
});

export const mineFieldStyle = styleTable('MineField', {
  cell: 123,
  /** Indexed by the number of bombs around a cell, less one. */
  numberColors: [
    new Color(62, 113, 235),
    new Color(56, 215, 66),
    new Color(219, 81, 46),
    new Color(222, 207, 42),
    new Color(189, 67, 204),
    new Color(79, 178, 183),
    new Color(218, 57, 84),
    new Color(100, 49, 221),
  ],
  hammer: { scale: 1.2, time: 0.35 },
  hoverScale: 1.05,
  prize: { scale: 0.9, speed: 2600 },
  reveal: { time: 1, scale: 0.8 },
  flag: { speed: 4000, shortestTime: 0.15, scale: 2 },
  /** Between the rocks and the edge of the dark floor under them. */
  floor: { margin: 14 },
  totals: {
    dy: 50,
    captionMargin: 44,
    delta: { y: 32, rise: 12 },
    margin: 40,
    iconMargin: 17,
    iconScale: 0.7,
    labelWidth: 100,
  },
  bucket: { scale: 1.5, beside: { dx: 40, y: 250 }, below: { dx: -250, y: -170 } },
  person: { dx: -320, scale: 1.3 },
});

export const mineContinueWindowStyle = styleTable('MineContinueWindow', {
  panels: [700, 500, 500] as ByMode<number>,
  panelMargin: 30,
  text: { sideRoom: 40, heights: [420, 230, 230] as ByMode<number> },
  column: { width: 360, margins: [30, 60, 60] as ByMode<number>, captionHeight: 110 },
  margin: 30,
  person: { scale: 1.4, x: { ...center, dx: 840 }, y: { align: 'bottom' as const, dy: -20 } },
});

export const mineVictoryWindowStyle = styleTable('MineVictoryWindow', {
  size: { width: 1000, height: 760 },
  sign: { scale: 1.3, dy: 130 },
  title: { width: 400, height: 100 },
  rewards: { iconScale: 1.4, margin: 30, dy: -120 },
  exitText: { dy: -330 },
  person: [
    { scale: 0.85, x: center, y: { align: 'bottom', dy: -60 } },
    { scale: 0.85, x: { ...center, dx: 380 }, y: { align: 'bottom', dy: -90 } },
    { scale: 1.4, x: { ...center, dx: 680 }, y: { align: 'bottom', dy: -20 } },
  ] as ByMode<PersonPlace>,
});
