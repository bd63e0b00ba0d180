/*
 * Builds a hint from a halo, two wings and a bulb, with movements to appear, hover and vanish.
 * Each picture is a function that returns SVG, so the hover skin can swap in a white halo and
 * leave the other parts alone. The appearance ends with the parts at size 1, ready for the idle
 * loop, and the application shrinks them all to 0.
 */
import { emojiAt } from '../../draw/emoji';
import { radial, vertical } from '../../draw/gradients';
import { drift, wave } from '../rig/courses';
import type { Draw, Figure } from '../rig/figure';
import { movement } from '../rig/movement';

const halo =
  (color: string): Draw =>
  () =>
    `<circle r="78" fill="${radial([
      { color, opacity: 0.95 },
      { at: 0.55, color, opacity: 0.35 },
      { color, opacity: 0 },
    ])}"/>`;

/**
 * The mirroring is inside the picture, so the size tracks can hold the same positive values for
 * both wings.
 */
const wing = (side: 1 | -1): Draw => {
  const edge = '#b9d8f0';
  return () =>
    `<g transform="scale(${side} 1)"><path d="M0 6C18 -34 58 -44 74 -30C70 -22 66 -18 58 -14C62 -8 56 0 46 0C46 8 34 12 26 10C18 16 6 14 0 6Z" ` +
    `fill="${vertical('#ffffff', '#dff0fb')}" stroke="${edge}" stroke-width="3" stroke-linejoin="round"/></g>`;
};

/**
 * The sign of side reverses the turn, so the wings swing as mirror images. Two seconds give 4
 * rounds; the rounding keeps the count whole for odd lengths, so 1.3 gives 3.
 */
const flap = (seconds: number, side: 1 | -1) => ({ turn: wave(24 * side, { rounds: Math.round(seconds * 2) }) });

/** A light bulb with wings, which offers help for an advert. */
export const flyingHint = (): Figure => ({
  width: 200,
  height: 200,
  parts: [
    { name: 'halo', at: [0, 0], draw: halo('#fff2a0'), detail: 0.4 },
    { name: 'left', at: [-16, 0], draw: wing(-1) },
    { name: 'right', at: [16, 0], draw: wing(1) },
    { name: 'bulb', at: [0, 0], draw: () => emojiAt('light-bulb', { x: 0, y: 0, size: 110 }) },
  ],
  skins: { normal: {}, hover: { halo: halo('#ffffff') } },
  movements: {
    appearance: movement(1, {
      bulb: { size: '0:0 0.5:1.2 0.75:0.95 1:1' },
      halo: { size: '0:0 0.6:1.3 1:1' },
      left: { size: '0:0 0.3:0 0.8:1.1 1:1' },
      right: { size: '0:0 0.3:0 0.8:1.1 1:1' },
    }),
    idle: movement(2, {
      bulb: { move: drift(0, 5), turn: wave(4, { late: 0.25 }) },
      halo: { fade: '0:0.7 1:1 2:0.7' },
      left: flap(2, 1),
      right: flap(2, -1),
    }),
    application: movement(1, {
      bulb: { size: '0:1 0.3:1.35 1:0', fade: '0:1 0.7:1 1:0' },
      halo: { size: '0:1 0.4:1.8 1:0', fade: '0:1 1:0' },
      left: { size: '0:1 0.5:0.6 1:0' },
      right: { size: '0:1 0.5:0.6 1:0' },
    }),
  },
});
