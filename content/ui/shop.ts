/*
 * Draws the graphics of the shop as SVG strings and lists them under their keys in one bundle.
 * Plates, ribbons and badges are built by stacking shapes from back to front, so the order of the
 * concatenated strings decides what covers what. Products go through `goods`, which lays rays of
 * light behind the drawing, and piles of currency borrow the art of the map's units instead of
 * having their own. Colour variants, such as the grey ones for keys ending in `_off`, run the same
 * drawing function with another shade, so a change of shape reaches all variants at once.
 */
import { darken, lighten } from '../draw/colors';
import { emojiAt } from '../draw/emoji';
import { vertical } from '../draw/gradients';
import { palette, type Shade } from '../draw/palette';
import { boxOf, inset, rounded } from '../draw/plates';
import type { BundleSource, Picture } from '../source';
import { button, buttonColours, buttonPair } from './controls';
import { advertMark } from './marks';
import { picture } from './picture';
import { glow, rays, things } from './things';
import { unit } from './unitPiece';

/** Background of a shop tile, with a sky-blue area for the product. */
function tile(): string {
  // Each layer leaves a rim of the one below visible. The bottom inset is 8 larger than the
  // others, which gives the tile its thick lower edge. The last area replaces y and height by
  // hand: it runs from 17 to 17 + 142 = 159, the same bottom as the white layer (180 - 21), so
  // white shows only as a 4 unit strip above it. Change these numbers together.
  const whole = boxOf(180, 180);
  return (
    rounded(whole, 50, darken(palette.frame[1], 0.3)) +
    rounded(inset(whole, 0, 8), 50, vertical(...palette.frame)) +
    rounded(inset(whole, 9, 17), 41, palette.line) +
    rounded(inset(whole, 13, 21), 37, '#ffffff') +
    rounded({ ...inset(whole, 13, 21), y: 17, height: 142 }, 37, vertical('#e4f6ff', '#fff1cf'))
  );
}

/** A ribbon across a tile. Only its middle stretches. */
function stripe([from, to]: Shade, edge: string): string {
  // The light layer ends at 96 - 6 = 90, and so does the gradient above it (3 + 87). The gradient
  // starts 3 units lower, which leaves a bright line along the top and 6 units of dark edge at the
  // bottom.
  const whole = boxOf(150, 96);
  return (
    rounded(whole, 24, darken(edge, 0.1)) +
    rounded(inset(whole, 0, 6), 24, lighten(from, 0.35)) +
    rounded({ ...whole, y: 3, height: 87 }, 24, vertical(from, to)) +
    rounded({ x: 12, y: 9, width: 126, height: 24 }, 12, '#ffffff', 'opacity=".22"')
  );
}

/** A jagged discount badge. */
function seal([from, to]: Shade, edge: string): string {
  // 32 points with alternating radii give 16 teeth. The count has to stay even, or two points of
  // the same radius would meet where the outline closes.
  const points = Array.from({ length: 32 }, (_, index) => {
    const angle = (index / 32) * 2 * Math.PI;
    // Even points are tips and odd ones notches: index 0 gives "142.0 72.0", index 1 gives "130.8
    // 83.7".
    const radius = index % 2 ? 60 : 70;
    return `${(72 + Math.cos(angle) * radius).toFixed(1)} ${(72 + Math.sin(angle) * radius).toFixed(1)}`;
  });
  // The outline is used twice, as an edge moved down by 3 and as a smaller face. Scaling works
  // from the origin, so the face is moved by 3.6 to keep its centre: 72 * 0.95 + 3.6 = 72.
  const shape = `M${points.join('L')}Z`;
  return (
    `<path d="${shape}" transform="translate(0 3)" fill="${edge}"/><path d="${shape}" transform="translate(3.6 3.6) scale(.95)" fill="${vertical(from, to)}"/>` +
    '<circle cx="72" cy="72" r="51" fill="none" stroke="#ffffff" stroke-width="4" stroke-dasharray="9 7" opacity=".8"/>'
  );
}

/** A product in front of a glow, at the size of a shop tile. */
export const goods = (key: string, svg: () => string): Picture =>
  picture(key, 300, 250, () => rays(150, 130, 122, '#ffd75e', { count: 14, opacity: 0.7 }) + svg());
/**
 * The unit stands on y = 236 of the 250 high picture, and `size` is its longer side, so 236 is the
 * largest size that doesn't cross the top edge. A stage without a still picture on the map makes
 * `unit` throw.
 */
const heap = (key: string, stage: string, size: number) => goods(key, () => unit(stage, 150, 236, size));

/** One side of the market's cart. */
const wood = (y: number, height: number, [from, to]: Shade) => {
  // Boards that lie lower are wider: y = 28 starts at 21.04 and y = 54 at 17.92. The right end
  // mirrors the left one within the width of 189, and the lower edge is 10 units shorter on both
  // sides.
  const top = 22 - (y - 20) * 0.12;
  return `<path d="M${top} ${y}H${189 - top}L${189 - top - 10} ${y + height}H${top + 10}Z" fill="${vertical(from, to)}" stroke="#6d3f1e" stroke-width="4" stroke-linejoin="round"/>`;
};
const wheel = (x: number) => emojiAt('wheel', { x, y: 113, size: 52 });

/** Button of a shop tile. */
export const smallButton = { width: 96, height: 78 };
/**
 * The grey button spreads its colours over this object and keeps radius and edge height, so both
 * buttons have the same shape.
 */
export const smallGreen = { ...buttonColours.green, radius: 26, edgeHeight: 7 };

/**
 * Both cart pictures share the size 189 × 139 and the coordinates of `wood`, so they line up when
 * laid over each other. The wheels at 56 and 133 are equally far from the cart's middle.
 */
export const shopPictures: BundleSource[] = [
  {
    bundle: 'tile_shop',
    pictures: [
      picture('shop_tile_bg_png', 180, 180, tile),
      picture('tile_best_stripe_png', 150, 96, () => stripe(palette.blue, palette.blueEdge)),
      picture('tile_best_stripe_png_off', 150, 96, () => stripe(palette.grey, palette.greyEdge)),
      picture('shop_discount_png', 144, 147, () => seal(palette.gold, palette.goldEdge)),
      picture('shop_badge_save_png', 144, 147, () => seal(palette.green, palette.greenEdge)),
      picture('shop_badge_bestseller_png', 144, 147, () => seal(palette.gold, palette.goldEdge)),
      picture('shop_discount_png_off', 144, 147, () => seal(palette.grey, palette.greyEdge)),
      ...buttonPair('small_shop_button', 'small_shop_button_on', smallButton, smallGreen),
      picture('small_shop_button_off', 96, 78, () => button(boxOf(96, 78), { ...smallGreen, ...buttonColours.grey })),
      picture('shop_timer_icon_png', 60, 60, () => things.clock(30, 30, 60)),
      picture('shop_gold_png', 110, 110, () => things.ruby(55, 55, 104)),
      picture('shop_coin_png', 110, 110, () => things.coin(55, 55, 104)),
      picture('shop_energy_png', 110, 110, () => things.energy(55, 55, 104)),
      goods(
        'energy_for_coins_png',
        () => glow(150, 126, 110, '#ffe27a', 0.8) + things.energy(150, 126, 220) + things.coin(222, 196, 84),
      ),
      goods(
        'energy_lottery_png',
        () =>
          emojiAt('package', { x: 150, y: 146, size: 200 }) +
          things.energy(150, 74, 118) +
          emojiAt('sparkles', { x: 226, y: 66, size: 66 }),
      ),
      goods(
        'energy_for_video_png',
        () => glow(150, 126, 110, '#ffe27a', 0.8) + things.energy(150, 126, 220) + advertMark(222, 196, 84),
      ),
      heap('soft_currency_very_small_png', 'coins3', 150),
      heap('soft_currency_small_png', 'coins5', 186),
      heap('soft_currency_medium_png', 'coins6', 220),
      heap('soft_currency_large_png', 'coins8', 234),
      heap('shop_gold2_png', 'rubies2', 150),
      heap('shop_gold3_png', 'rubies3', 170),
      heap('heap_gold_png', 'rubies4', 190),
      heap('shop_gold4_png', 'rubies5', 214),
      heap('shop_gold5_png', 'rubies6', 236),
      picture(
        'units_shop_line',
        150,
        90,
        () =>
          rounded(boxOf(150, 90), 40, '#141b38', 'opacity=".8"') +
          rounded(inset(boxOf(150, 90), 4), 36, vertical(...palette.counter)),
      ),
      picture('units_shop_timer', 66, 66, () => things.clock(33, 33, 66)),
      picture('units_shop_lock', 190, 190, () => things.lock(95, 95, 186)),
      // The bought units are drawn between the two sides.
      picture('cart_back', 189, 139, () => wood(28, 40, ['#8a5a33', '#6d4424'])),
      picture(
        'cart_front',
        189,
        139,
        () =>
          `${wood(54, 46, ['#e2a764', '#b9783c'])}<path d="M30 76H159" stroke="#6d3f1e" stroke-width="3" opacity=".6"/>${wheel(56)}${wheel(133)}`,
      ),
      picture(
        'cart_amount',
        58,
        58,
        () =>
          `<circle cx="29" cy="30" r="28" fill="#8c1f24"/><circle cx="29" cy="28" r="27" fill="#ffffff"/><circle cx="29" cy="28" r="23" fill="${vertical(...palette.red)}"/>`,
      ),
    ],
  },
];
