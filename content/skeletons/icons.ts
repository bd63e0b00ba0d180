/*
 * Turns pairs of drawings into the animated icons of the side bar. `art` and `small` return
 * functions that draw only when called, so they can be nested: a small picture is a drawing
 * wrapped in a shift and a scale. `calling` gives a pair its shared animation, and `makeSideIcons`
 * does this for a whole table of drawings, with the keys as skeleton names.
 */
import { turnHue } from '../draw/colors';
import { emoji, type PieceOptions } from '../draw/emoji';
import type { BundleSource, SkeletonSource } from '../source';
import { act, together } from './effects/compose';
import { goldCoin, goldStar, sparkle } from './effects/lights';
import type { Draw, Figure } from './rig/figure';
import { movement } from './rig/movement';
import { skeleton } from './rig/skeleton';

/** Draws a source image around (0, 0). */
export const art =
  (name: string, size: number, look: Partial<PieceOptions> = {}): Draw =>
  () =>
    emoji(name, { x: 0, y: size / 2, size, ...look });
/** Moves and scales a drawing. */
export const small =
  (draw: Draw, x: number, y: number, size = 1): Draw =>
  () =>
    `<g transform="translate(${x} ${y}) scale(${size})">${draw()}</g>`;

/** Drawings of the side bar's icons. The second one jumps slightly later. */
const icons: Record<string, [thing: Draw, detail?: Draw]> = {
  orders_json: [art('clinking-beer-mugs', 112)],
  units_library_json: [art('open-book', 110), small(art('feather', 62), 26, -30)],
  units_shop_json: [art('shopping-cart', 104), small(art('pineapple', 46), 4, -30)],
  dailytasks_json: [art('bullseye', 108)],
  battlepass_icon_json: [art('building-construction', 102), small(goldStar, 30, 26, 0.9)],
  purchase_battlepass_icon_json: [art('shopping-bags', 102), small(goldStar, 30, 26, 0.9)],
  energy_feast_icon_json: [art('high-voltage', 106), small(art('trophy', 56), 28, 20)],
  coins_feast_icon_json: [art('money-bag', 104), small(art('trophy', 56), 28, 20)],
  energy_time_icon_json: [art('high-voltage', 104), small(art('alarm-clock', 54), 28, 22)],
  coins_time_icon_json: [small(goldCoin, 0, 0, 1.9), small(art('alarm-clock', 54), 28, 22)],
  pack_icon_json: [art('wrapped-gift', 104)],
  pack1_icon_json: [art('wrapped-gift', 104, { recolour: turnHue(100) }), small(goldCoin, 28, 24, 0.8)],
  pack2_icon_json: [art('wrapped-gift', 104, { recolour: turnHue(220) }), small(art('gem-stone', 48), 28, 24)],
  piggy_bank_icon_json: [art('pig', 104), small(goldCoin, 28, 24, 0.8)],
  premium_icon_json: [art('gem-stone', 104), small(art('crown', 54), 0, -42)],
};

/** Draws attention to an icon: it hops, shakes and glints from time to time. */
function calling([thing, detail]: [Draw, Draw?]): Figure {
  // The icon is squashed at 0.15 s, stretched at the top of its hop at 0.35 s, and has settled by
  // 0.95 s; the pause until 1.4 s separates the calls. The detail swells most at 0.6 s, after the
  // hop. Without a detail the empty list adds neither a part nor moves. The glint has size 0 at
  // both ends, so its unfinished turn of 140 degrees causes no visible jump when the loop
  // restarts.
  const acts = together([
    act(
      'thing',
      thing,
      {},
      {
        size: '0:1,1 0.15:1.08,0.9 0.35:0.95,1.08 0.55:1.06,0.95 0.75:1,1 1.4:1,1',
        move: '0:0,0 0.15:0,-4 0.35:0,12 0.55:0,0 1.4:0,0',
        turn: '0:0 0.35:-7 0.5:7 0.65:-5 0.8:3 0.95:0 1.4:0',
      },
    ),
    ...(detail
      ? [
          act(
            'detail',
            detail,
            {},
            { size: '0:1 0.4:1 0.6:1.22 0.8:0.94 1:1 1.4:1', turn: '0:0 0.6:10 0.8:-6 1:0 1.4:0' },
          ),
        ]
      : []),
    act('glint', sparkle, { at: [-26, -30] }, { size: '0:0 0.5:0 0.75:1.3 1.1:0 1.4:0', turn: '0:0/ 1.4:140' }),
  ]);
  // The length has to match the last key of the courses above, 1.4 s, or the pause would be cut or
  // extended.
  return { width: 120, height: 120, parts: acts.parts, movements: { animation: movement(1.4, acts.moves) } };
}

/** Makes the animations of side icons from their drawings. */
export const makeSideIcons = (drawings: typeof icons): SkeletonSource[] =>
  Object.entries(drawings).map(([key, things]) => skeleton(key, () => calling(things)));

/**
 * Uses the table above, while the exported `makeSideIcons` gives other tables of drawings the same
 * animation.
 */
export const sideIcons: BundleSource = { bundle: 'sidebar', skeletons: makeSideIcons(icons) };
