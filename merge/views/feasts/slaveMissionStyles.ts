import type { ByMode } from '../../../engine';
import { addFonts } from '../../../framework/core/styles/addFonts';
import { styleTable } from '../../../framework/core/styles/styles';
import { fonts } from '../../styles/fonts';

addFonts({
  SLAVE_MISSION_TITLE: { ...fonts.BUTTON_TEXT, size: 60 },
  SLAVE_MISSION_TEXT: { ...fonts.BUTTON_TEXT, size: 46 },
});

/** The text is centred; the speaker stands beside it, or below it on upright screens. */
const lying = {
  size: { width: 1200, height: 980 },
  picture: { width: 1000, height: 640, dy: 100 },
  title: { width: 640, height: 120, textWidth: 560, dy: 470 },
  text: { width: 1200, height: 240, dy: -370 },
};
const upright: typeof lying = {
  size: { width: 880, height: 1220 },
  picture: { width: 860, height: 520, dy: 330 },
  title: { width: 640, height: 120, textWidth: 560, dy: 650 },
  text: { width: 860, height: 300, dy: -80 },
};
const stand = (dx: number, dy: number, scale: number) => ({
  x: { align: 'center' as const, dx },
  y: { align: 'bottom' as const, dy },
  scale,
});
type Place = ReturnType<typeof stand>;

/** Positions of the sparkles on the coins, from the picture's lower left corner. */
const sparkles = [
  { x: 90, y: 444 },
  { x: 330, y: 510 },
  { x: 690, y: 480 },
  { x: 450, y: 330 },
  { x: 838, y: 278 },
  { x: 250, y: 130 },
  { x: 640, y: 110 },
];

/** The dark plate that keeps the map from shining through the text. */
const plate = { x: 12, y: 24, opacity: 150 };

/** By mission name. */
export const slaveMissionStyles = styleTable('SlaveMissionWindow', {
  content: [upright, lying, lying] as ByMode<typeof lying>,
  sparkles,
  plate,
  /** The gold under the worker's boots; `overlap` is how far they sink into it. */
  heap: { overlap: 26 },
  EnergyTime: {
    texts: 'energy',
    titlePlate: '@slave_missions#frame#title_energy',
    person: { json: '@slave_missions#json#jinn_json', idle: 'idle' },
    place: [stand(0, -140, 0.62), stand(-680, -170, 0.9), stand(-775, -190, 1)] as ByMode<Place>,
  },
  CoinsTime: {
    texts: 'coins',
    titlePlate: '@slave_missions#frame#title_coins',
    person: { json: '@dialogues#json#worker_json', idle: 'idle_legs' },
    place: [stand(0, 50, 0.68), stand(-680, 100, 1.2), stand(-950, 140, 1.6)] as ByMode<Place>,
  },
});
