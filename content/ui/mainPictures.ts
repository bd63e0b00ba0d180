/*
 * Draws general interface pictures: window tabs, avatars, list rows, switches, sound and music
 * buttons, and small marks. Where a control has several states, one helper draws them all on the
 * same canvas and only colours or a flag change, so the states can replace each other without a
 * jump. Plates are stacked from the outer edge inwards, and later markup covers earlier markup.
 * Helpers written as constants stand above the list, while function declarations are also used
 * from below it.
 */
import { emojiAt } from '../draw/emoji';
import { vertical } from '../draw/gradients';
import { palette, type Shade } from '../draw/palette';
import { boxOf, inset, rounded } from '../draw/plates';
import type { BundleSource } from '../source';
import { buttonColours, roundButton, sign } from './controls';
import { face } from './face';
import { advertMark, attention, letter } from './marks';
import { picture } from './picture';
import { settingIcon } from './settingIcon';
import { things } from './things';
import { paperCard } from './windows';

/** Tabs at the side of a window. The selected one has the window's colour. */
function tab(open: boolean): string {
  const whole = boxOf(135, 150);
  // Only the gradient depends on the state, so both tabs have the same outline. The constant type
  // keeps the second pair a tuple of two colours; a plain array would lose its length.
  const [from, to] = open ? palette.panel : (['#d9b47a', '#c2965a'] as const);
  return (
    rounded(whole, 34, palette.line) +
    rounded(inset(whole, 6, 11), 28, '#ffe9b8') +
    rounded(inset(whole, 10, 15), 25, vertical(from, to))
  );
}

/** The avatar's frame; 8 larger than the avatar on each side. */
function avatarFrame(color: string, light: string): string {
  // A stroke is centred on its rectangle's outline, so a ring covers half its width to each side
  // of the gap. Without a fill the middle stays transparent and the avatar remains visible.
  const ring = (gap: number, width: number, paint: string) =>
    `<rect x="${gap}" y="${gap}" width="${136 - gap * 2}" height="${136 - gap * 2}" rx="${28 - gap / 2}" fill="none" stroke="${paint}" stroke-width="${width}"/>`;
  // The first ring covers 0.5 to 11.5 from the edge, the second 2.5 to 7.5, so the light band lies
  // inside the dark one. The avatar starts at 8, which means the frame hides its outermost 3.5.
  return ring(6, 11, color) + ring(5, 5, light);
}

/**
 * The face spans the full width and runs from 3 to 77 of 82. The lighter plate therefore shows
 * above it, and the edge colour at the bottom, while neighbouring colours at the sides stay
 * covered.
 */
function row([from, to]: Shade, edge: string): string {
  const whole = boxOf(120, 82);
  return (
    rounded(whole, 26, edge) +
    rounded(inset(whole, 0, 5), 26, '#ffffff') +
    rounded({ ...whole, y: 3, height: 74 }, 26, vertical(from, to))
  );
}

/**
 * The place counts from 1, so 1 gives the key "1st-place-medal". Only 1 to 3 are valid: the
 * assertion is for the type checker and does not stop a missing entry from ending up in the key as
 * text.
 */
function cup(place: number): string {
  return emojiAt(`${['1st', '2nd', '3rd'][place - 1]!}-place-medal`, { x: 45, y: 45, size: 88 });
}

/** A switch with a grey knob on the left while it is off, and a green one on the right while it is on. */
const toggle = (isOn: boolean) => {
  const whole = boxOf(208, 116);
  // The track's ends have the radius 58, half its height. The knob is centred on one of those end
  // circles: 58 from the left, or 208 - 58 = 150.
  const x = isOn ? 150 : 58;
  // Both branches list the edge, the light rim and the gradient in this order, as they are taken
  // apart by position.
  const [edge, light, [from, to]] = isOn
    ? [palette.greenEdge, '#d3ffb0', palette.green]
    : ['#6d6a70', '#f1eff2', ['#b9b6bd', '#8e8b93']];
  // Three circles with different centres give the knob its depth. The light one starts at y 8 and
  // the face at 13, which leaves a rim 5 high at the top. The edge reaches down to 109 and the
  // light circle to 102, so 7 of the edge shows below.
  return (
    rounded(whole, 58, '#7c4d26') +
    rounded(inset(whole, 6, 9), 52, vertical('#c79a58', '#dcb679')) +
    `<circle cx="${x}" cy="60" r="49" fill="${edge}"/><circle cx="${x}" cy="55" r="47" fill="${light}"/><circle cx="${x}" cy="57" r="44" fill="${vertical(from!, to!)}"/>`
  );
};

const shade = palette.greenEdge;
/**
 * Also the base of the sounding speaker, which adds two waves to it. A change of the body thus
 * reaches both icons and they stay aligned.
 */
const silentSpeaker = () => sign('M16 37H29L47 22V70L29 55H16ZM22 46H41V38V54', 13, { shade });
const speaker = () => silentSpeaker() + sign('M62 35Q69 46 62 57M74 25Q87 46 74 67', 8, { shade });
/**
 * The note heads are strokes just 3 long but 21 wide, placed at the lower ends of the stems. The
 * music icon uses this drawing for both states, so there the flag alone marks it as off.
 */
const notes = () =>
  sign('M36 62V24L72 16V54M36 33L72 25', 9, { shade }) + sign('M28 63H25M64 55H61', 21, { shade, drop: 0.15 });

/** The band button hanging from the screen's upper edge. Only its middle stretches. */
function exitBand(): string {
  // Above y 170 both shapes have nothing but straight vertical sides; the notch and the corners
  // lie below. Stretching is harmless only in that upper part. The edge shape has no line along
  // the top, where the band meets the screen's border.
  return (
    `<path d="M2 0H118V196Q118 214 104 206L66 186Q60 183 54 186L16 206Q2 214 2 196Z" fill="${palette.ribbonEdge}"/>` +
    `<path d="M9 0H111V186Q111 198 100 192L66 174Q60 171 54 174L20 192Q9 198 9 186Z" fill="${vertical(...palette.ribbon)}"/>`
  );
}

/**
 * The star of the rating window is passed by name while this list is built, although it is
 * declared further down. That works because function declarations are hoisted; a constant in its
 * place would not be initialised yet.
 */
export const mainPictures: BundleSource[] = [
  {
    bundle: 'main',
    pictures: [
      picture(
        'notification_bg_png',
        150,
        96,
        () =>
          rounded(boxOf(150, 96), 40, '#141b38', 'opacity=".86"') +
          rounded(inset(boxOf(150, 96), 4), 36, vertical('#4a5c96', '#2c3a68')),
      ),
      picture('shop_tab_on', 135, 150, () => tab(true)),
      picture('shop_tab_off', 135, 150, () => tab(false)),
      picture(
        'select_friend_checkbox',
        64,
        64,
        () => rounded(boxOf(64, 64), 18, '#b9762f') + rounded(inset(boxOf(64, 64), 4, 7), 14, '#fffdf6'),
      ),
      picture('goal_done_sign', 84, 84, () => things.check(42, 42, 84)),
      picture('user_avatar', 120, 120, () => face('smiling-face-with-sunglasses', ['#9fe3ff', '#3f9fe0'])),
      picture('default_avatar', 120, 120, () => face('slightly-smiling-face', ['#ffe0a6', '#f0a54a'])),
      picture('light_bg_png', 120, 120, () => paperCard(boxOf(120, 120), 34)),
      picture('row_player_png', 120, 82, () => row(['#fffdf6', '#fff0d0'], '#d9b981')),
      picture('row_player_2_png', 120, 82, () => row(['#fdf1d9', '#f7e0b4'], '#cfa970')),
      picture('row_you_png', 120, 82, () => row(['#d9f8b4', '#aee87a'], '#6cae3c')),
      ...[1, 2, 3].map((place) => picture(`levelstart_cup_${place}`, 90, 90, () => cup(place))),
      picture('tile_bg_png', 150, 150, () => paperCard(boxOf(150, 150), 42)),
      picture(
        'tile_amount_png',
        96,
        60,
        () =>
          rounded(boxOf(96, 60), 20, '#d98a1e') + rounded(inset(boxOf(96, 60), 0, 4), 20, vertical(...palette.gold)),
      ),
      picture('coin_icon', 62, 62, () => things.coin(31, 31, 60)),
      picture(
        'chance_bg',
        96,
        96,
        () => rounded(boxOf(96, 96), 26, '#d9b981') + rounded(inset(boxOf(96, 96), 0, 4), 26, '#fffdf6'),
      ),
      picture(
        'stop_icon',
        56,
        56,
        () =>
          `<rect x="11" y="13" width="34" height="34" rx="8" fill="#00000040"/><rect x="11" y="10" width="34" height="34" rx="8" fill="#ffffff"/>`,
      ),
    ],
  },
  {
    bundle: 'buttons_main',
    pictures: [
      picture('help_button_png', 96, 96, () => roundButton(48, 48, 94, buttonColours.blue, letter(48, 46, 58, '?'))),
      picture('help_button_on_png', 96, 96, () =>
        roundButton(48, 48, 94, buttonColours.blue, letter(48, 46, 58, '?'), true),
      ),
      picture('scene_exit_button', 120, 212, exitBand),
      picture('exit_button_icon', 72, 72, () => sign('M18 18L54 54M54 18L18 54', 13, { shade: '#8c1f24' })),
      settingIcon('sound_on_png', speaker, { isOff: false }),
      settingIcon('sound_off_png', silentSpeaker, { isOff: true }),
      settingIcon('music_on_png', notes, { isOff: false }),
      settingIcon('music_off_png', notes, { isOff: true }),
      picture('language_icon_png', 92, 92, () => emojiAt('globe-showing-europe-africa', { x: 46, y: 46, size: 88 })),
    ],
  },
  {
    bundle: 'avatar',
    pictures: [
      picture('avatar_frame', 136, 136, () => avatarFrame('#b9762f', '#ffd98a')),
      picture('avatar_frame2', 136, 136, () => avatarFrame('#3f9a1f', '#b8f07c')),
    ],
  },
  { bundle: 'toolbar', pictures: [picture('toolbar_attention_icon_png', 60, 60, () => attention(30, 30, 59))] },
  {
    bundle: 'switch_state_button',
    pictures: [
      picture('switch_state_button', 208, 116, () => toggle(false)),
      picture('switch_state_2_button', 208, 116, () => toggle(true)),
    ],
  },
  { bundle: 'scrollbar', pictures: [picture('scrollbar_png', 12, 36, () => rounded(boxOf(12, 36), 6, '#ffffff'))] },
  {
    bundle: 'shared',
    pictures: [picture('adicon_png', 66, 66, () => advertMark(33, 33, 66))],
  },
  {
    bundle: 'languageswindow',
    pictures: [
      picture('buttonbg_png', 96, 84, () => languageRow(['#fffdf6', '#fbe9c6'], '#cfa970')),
      picture('buttonbg_on_png', 96, 84, () => languageRow(palette.green, palette.greenEdge)),
      picture('buttoncheck_png', 60, 60, () => things.check(30, 30, 60)),
    ],
  },
  { bundle: 'ratewindow', pictures: [picture('ratewindow_on', 130, 130, ratingStar)] },
];

/** Has its own edge, to stand out from the window's background. */
function ratingStar(): string {
  // The recolouring ignores the original colour and returns one fixed brown, which turns the star
  // into a flat silhouette. The bright star is 14 smaller and its centre 5 higher, so the brown
  // has 7 to spare at each side, 12 below and 2 above.
  const edge = emojiAt('star', { x: 65, y: 68, size: 130, recolour: () => ({ h: 27, s: 0.7, l: 0.42 }) });
  return edge + emojiAt('star', { x: 65, y: 63, size: 116 });
}

/**
 * Serves the normal and the selected row, which differ in the colours passed in. The inner radius
 * is the outer one less the inset, 26 - 3 = 23.
 */
function languageRow([from, to]: Shade, edge: string): string {
  const whole = boxOf(96, 84);
  return rounded(whole, 26, edge) + rounded(inset(whole, 3, 8), 23, vertical(from, to));
}
