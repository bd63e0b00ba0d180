/*
 * Draws what appears on and around the map: panels with tails, bars, timers, hints, round control
 * buttons and the pointing hand's ripple. Panels and tails are separate pictures that have to
 * match, so both take their colours from the same constants, with a second set for warnings.
 * Shared helpers build each shape from a dark outline, a light rim and a face, painted in that
 * order. The panel and the details background are exported for use by other modules as well.
 */
import { emojiAt } from '../draw/emoji';
import { vertical } from '../draw/gradients';
import { palette, type Shade } from '../draw/palette';
import { type Box, boxOf, inset, rounded } from '../draw/plates';
import type { BundleSource } from '../source';
import { fill, groove } from './bars';
import { buttonColours, roundButton, sign } from './controls';
import { hand } from './hand';
import { badge, letter, markPictures } from './marks';
import { picture } from './picture';
import { bust } from './portraits';
import { things } from './things';

/** The small panel above an object on the map. */
export function bubble(size: Box, radius: number, [from, to]: Shade, line: string): string {
  // The face keeps the inset's x and width but replaces its y and height, so the spread has to
  // come first. In a box at y 0 with height 72 it runs from 5 to 66. Using the box's own y lets a
  // panel lie anywhere. The radius should exceed 3, because the inner plates subtract that much.
  return (
    rounded(size, radius, line) +
    rounded(inset(size, 3, 6), radius - 3, '#ffffff') +
    rounded({ ...inset(size, 3, 6), y: size.y + 5, height: size.height - 11 }, radius - 3, vertical(from, to))
  );
}

/** The panel's tail; it overlaps the panel's outline. */
function pointer(width: number, height: number, color: string, line: string): string {
  // Both shapes start at y 0 with no line across the top, so the fill can run on into the panel
  // and cover its outline there. The inner shape starts 5 further in on each side and ends higher,
  // which leaves the line visible along the slopes and at the tip. With 34 by 22, the outer slopes
  // end at y 17 and the inner ones at 12.
  return (
    `<path d="M2 0H${width - 2}L${width / 2 + 4} ${height - 5}Q${width / 2} ${height - 1} ${width / 2 - 4} ${height - 5}Z" fill="${line}"/>` +
    `<path d="M7 0H${width - 7}L${width / 2 + 2} ${height - 10}Q${width / 2} ${height - 8} ${width / 2 - 2} ${height - 10}Z" fill="${color}"/>`
  );
}

/** A bubble's tail. Its image reaches far into the bubble, so its upper part stays transparent. */
const bubblePointer = (color: string, line: string) =>
  `<g transform="translate(9 12)">${pointer(30, 18, color, line)}</g>`;

/** Marker above land that can be conquered; the game puts a button below its flag. */
const conquest = () =>
  bubble(boxOf(184, 172), 34, paper, line) +
  `<g transform="translate(68 162)">${pointer(48, 30, paper[1], line)}</g>` +
  emojiAt('triangular-flag', { x: 94, y: 52, size: 82 });

/**
 * Tails use the second colour of this pair, the one at the lower end of the panel's gradient, so
 * that they continue the panel without a visible seam.
 */
const paper: Shade = palette.panel;
/**
 * Has the same shape of data as the normal pair, so the warning panel and its tail come from the
 * same helpers.
 */
const warning: Shade = ['#ffd9d3', '#ff9d92'];
/**
 * The parameters called line in the panel and tail helpers hide this constant; there the caller's
 * colour counts.
 */
const line = '#b9762f';
const warningLine = '#a82c2c';
/**
 * Centre 38 is half of the 76 canvas. Only the last argument differs between the two states, so
 * they can be swapped in place.
 */
const guide = (pressed: boolean) => roundButton(38, 38, 74, buttonColours.blue, letter(38, 37, 46, '?'), pressed);

/**
 * The pairs of round buttons are spread because their helper returns two pictures. It is called
 * while this list is built, which works from further down only because it is a function
 * declaration.
 */
export const mapPictures: BundleSource[] = [
  {
    bundle: 'merge',
    pictures: [
      picture('pickaxe', 96, 96, () => emojiAt('pick', { x: 48, y: 48, size: 94 })),
      picture('guide_button_png', 76, 76, () => guide(false)),
      picture('guide_button_on_png', 76, 76, () => guide(true)),
      // Neither blue nor dark: behind the buttons at the screen's edge it would look like a broken counter.
      picture('upgradable_bar_bg_png', 60, 40, () => groove(boxOf(60, 40), 18, ['#c9ad7d', '#d9c198'])),
      picture('upgradable_bar_png', 48, 30, () => fill(boxOf(48, 30), 14, palette.green)),
      picture('upgradable_level_png', 74, 74, () => badge(37, 37, 74, palette.gold, palette.goldEdge, '')),
      picture('bar_bg_png', 60, 40, () => groove(boxOf(60, 40), 18)),
      picture('bar_png', 48, 32, () => fill(boxOf(48, 32), 15, palette.blue)),
      picture('hint_background_png', 180, 110, () => hintBand()),
    ],
  },
  {
    bundle: 'mergeui',
    pictures: [
      ...markPictures,
      picture('background', 72, 72, () => bubble(boxOf(72, 72), 22, paper, line)),
      picture('background_warning', 72, 72, () => bubble(boxOf(72, 72), 22, warning, warningLine)),
      picture('pointer', 34, 22, () => pointer(34, 22, paper[1], line)),
      picture('pointer2', 48, 30, () => bubblePointer(paper[1], line)),
      picture('pointer2_warning', 48, 30, () => bubblePointer(warning[1], warningLine)),
      picture('timer_icon_png', 44, 44, () => things.clock(22, 22, 44)),
      picture('timer_icon_large', 108, 108, () => things.clock(54, 54, 108)),
      picture('timer_substrate', 84, 60, () => groove(boxOf(84, 60), 24, ['#2b6fae', '#3f8fd6'])),
      picture('speedup_coins_icon', 54, 54, () => things.coin(27, 27, 52)),
      picture('for_opener_window_bg', 184, 192, () => conquest()),
      picture('icon_background', 120, 120, () => cell(palette.sky)),
      picture('icon_background_light', 120, 120, () => selectedCell()),
      picture('details_background', 150, 150, () => details()),
    ],
  },
  {
    bundle: 'infoview',
    pictures: [
      picture('dwarf_head', 76, 76, () => things.gnome(38, 38, 76)),
      picture('instant_dwarf_head', 76, 76, () => bust('robot', 38, 76, 74)),
      picture('timer', 52, 52, () => things.clock(26, 26, 52)),
      picture('button_ruby_png', 56, 56, () => things.ruby(28, 28, 54)),
      picture('button_coin_png', 56, 56, () => things.coin(28, 28, 54)),
    ],
  },
  {
    bundle: 'buildable',
    pictures: [
      picture('buildable_exclamation', 78, 78, () =>
        badge(39, 39, 77, palette.gold, palette.goldEdge, emojiAt('hammer', { x: 39, y: 39, size: 46 })),
      ),
    ],
  },
  { bundle: 'energyup', pictures: [picture('button_energy_png', 58, 58, () => things.energy(29, 29, 57))] },
  { bundle: 'gamemessage', pictures: [picture('gamemessage_bg_png', 180, 110, () => hintBand())] },
  {
    bundle: 'finger',
    pictures: [picture('tutorial_hand_png', 144, 144, hand), picture('tutorial_click_png', 130, 130, () => splash())],
  },
  {
    bundle: 'controlbuttons',
    pictures: [
      picture('menu_icon_png', 84, 84, () => cog()),
      picture('fullscreen_icon_png', 76, 76, () => sign('M14 28V14H28M48 14H62V28M62 48V62H48M28 62H14V48', 9)),
      picture('back_icon_png', 76, 76, () => sign('M44 16L22 38L44 60', 12)),
      ...roundPair('button_png', 'button_on_png', 'blue'),
      ...roundPair('back_button_png', 'back_button_on_png', 'gold'),
    ],
  },
];

/**
 * The colour is limited to the keys of the button colours, so an unknown name fails at compile
 * time. The first key gets the released state and the second the pressed one.
 */
function roundPair(key: string, pressedKey: string, color: keyof typeof buttonColours) {
  // Returns a function instead of markup: the outer call fixes the state, and the inner one draws
  // when the picture is needed.
  const draw = (pressed: boolean) => () => roundButton(62, 62, 120, buttonColours[color], '', pressed);
  return [picture(key, 124, 124, draw(false)), picture(pressedKey, 124, 124, draw(true))];
}

/** Background of hint texts: a dark band that fades out at both ends. */
function hintBand(): string {
  // The thin line lies 5 inside the band, at 7 against 2, and its radius is 5 smaller, 31 against
  // 36, so it runs parallel to the band's edge. It ends at 173 and 103, which leaves 7 on every
  // side of the canvas.
  const body = inset(boxOf(180, 110), 2);
  return (
    rounded(body, 36, '#141b38', 'opacity=".82"') +
    `<rect x="7" y="7" width="166" height="96" rx="31" fill="none" stroke="#ffd98a" stroke-width="3" opacity=".85"/>`
  );
}

/** Square background of units in lists. */
function cell([from, to]: Shade): string {
  return rounded(boxOf(120, 120), 30, '#d0b07a') + rounded(inset(boxOf(120, 120), 0, 4), 30, vertical(from, to));
}

/** The selected cell has a thick green frame. */
const selectedCell = (): string =>
  rounded(boxOf(120, 120), 30, palette.greenEdge) +
  rounded(inset(boxOf(120, 120), 0, 4), 30, vertical(...palette.green)) +
  rounded(inset(boxOf(120, 120), 9, 13), 22, vertical(...palette.paper));

/** Panel for the details of an order, a hero or a goal. */
export function details(): string {
  const whole = boxOf(150, 150);
  return (
    rounded(whole, 40, '#c79a58') +
    rounded(inset(whole, 0, 5), 40, '#fffaf0') +
    rounded(inset(whole, 4, 9), 36, vertical('#fbe8c3', '#f3d6a0'))
  );
}

/** The ripple where the pointing hand presses. */
function splash(): string {
  // The radius refers to the middle of the stroke. The outer ring thus reaches 56 + 3 = 59 from
  // the centre, within the 65 available. Opacity rises towards the centre, from 0.45 through 0.8
  // to 0.95, so the ripple seems to fade outwards.
  const ring = (radius: number, width: number, opacity: number) =>
    `<circle cx="65" cy="65" r="${radius}" fill="none" stroke="#ffffff" stroke-width="${width}" opacity="${opacity}"/>`;
  return `${ring(56, 6, 0.45) + ring(38, 9, 0.8)}<circle cx="65" cy="65" r="15" fill="#ffffff" opacity=".95"/>`;
}

/** The gear icon of the settings. */
function cog(): string {
  // One upright tooth, centred on x 42, is turned about the wheel's centre in steps of 45 degrees,
  // and eight of them close the circle. A tooth runs from y 6 to 26 while the rim's top is at 16,
  // so half of it sticks out and half is rooted in the rim.
  const teeth = Array.from(
    { length: 8 },
    (_, index) => `<rect x="35" y="6" width="14" height="20" rx="5" transform="rotate(${index * 45} 42 42)"/>`,
  );
  // Each circle is a single arc that ends 0.01 beside its start, since an arc whose ends coincide
  // is not drawn at all. The even-odd rule turns the inner circle, radius 11, into a hole in the
  // outer one, radius 26.
  const wheel = `${teeth.join('')}<path fill-rule="evenodd" d="M42 16a26 26 0 1 0 .01 0ZM42 31a11 11 0 1 1-.01 0Z"/>`;
  // The wheel has no fill of its own and inherits it from the group around it. That allows the
  // same markup to serve as a shadow, black at a quarter of full opacity and 4 lower, and then as
  // the white gear on top.
  return `<g fill="#00000040" transform="translate(0 4)">${wheel}</g><g fill="#ffffff">${wheel}</g>`;
}
