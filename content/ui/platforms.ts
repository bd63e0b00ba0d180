import { darken, lighten } from '../draw/colors';
import { emojiAt } from '../draw/emoji';
import { vertical } from '../draw/gradients';
import { palette } from '../draw/palette';
import { type Box, inset, rounded } from '../draw/plates';
import type { BundleSource, Picture } from '../source';
import { type ButtonStyle, buttonPair } from './controls';
import { letter } from './marks';
import { picture } from './picture';

/** A plate in the platform's brand colour with its initials. */
const place = (key: string, color: string, initials: string, size = 88): Picture =>
  picture(
    key,
    size,
    size,
    () =>
      `<g transform="scale(${size / 88})">${plateOf(color)}${letter(44, 43, initials.length > 1 ? 42 : 62, initials)}</g>`,
  );

function plateOf(color: string): string {
  const box: Box = { x: 0, y: 0, width: 88, height: 88 };
  return (
    rounded(box, 26, darken(color, 0.35)) +
    rounded(inset(box, 3, 8), 23, vertical(lighten(color, 0.16), color)) +
    `<ellipse cx="44" cy="17" rx="26" ry="8" fill="#fff" opacity=".22"/>`
  );
}

const size = { width: 120, height: 108 };
const white: ButtonStyle = { shade: ['#ffffff', '#e9eef6'], edge: palette.greyEdge, radius: 34 };
const shadowed: ButtonStyle = { ...white, edge: '#8d99b3' };
const blue: ButtonStyle = { shade: palette.blue, edge: palette.blueEdge, radius: 34 };

/** A store's name on a dark badge, for links beside the game. */
const badge = (key: string, art: string, name: string): Picture =>
  picture(key, 246, 72, () => {
    const box: Box = { x: 0, y: 0, width: 246, height: 72 };
    return (
      rounded(box, 16, '#6f83bd') +
      rounded(inset(box, 2), 14, vertical(...palette.counter)) +
      emojiAt(art, { x: 40, y: 36, size: 50 }) +
      `<text x="76" y="47" font-family="Rubik" font-weight="700" font-size="29" fill="#ffffff">${name}</text>`
    );
  });

/** Two faces, one in front of the other. */
const twoFriends = () =>
  emojiAt('smiling-face-with-sunglasses', { x: 58, y: 34, size: 54 }) +
  emojiAt('slightly-smiling-face', { x: 33, y: 54, size: 62 });

/** Images that only some platforms show. */
export const platformPictures: BundleSource[] = [
  // Stands for the platform's money in prices.
  { bundle: 'main', pictures: [place('ok_icon_png', '#f08a1c', 'OK', 56)] },
  {
    bundle: 'social_buttons',
    pictures: [
      place('ok_icon_png', '#f08a1c', 'OK'),
      place('vk_icon_png', '#3f7fd0', 'VK'),
      place('mm_icon_png', '#1d6fc4', '@'),
      place('fb_icon_png', '#3468d0', 'f'),
      place('xsolla_icon_png', '#18a7b5', 'X'),
      place('mobage_icon_png', '#e2574c', 'M'),
      place('nk_icon_png', '#2a8ccf', 'nk'),
      place('draugiem_icon_png', '#f26a2a', 'd'),
      place('fs_icon_png', '#7a5bd0', 'FS'),
      place('google_icon_png', '#38a35a', 'G'),
      picture('apple_icon_png', 88, 88, () => plateOf('#5c6478') + emojiAt('red-apple', { x: 44, y: 42, size: 66 })),
      picture('global_icon', 88, 88, () => emojiAt('globe-showing-europe-africa', { x: 44, y: 44, size: 84 })),
      picture('friends_icon', 88, 88, twoFriends),
      picture('native_invite_icon_png', 88, 88, () => emojiAt('love-letter', { x: 44, y: 44, size: 86 })),
      ...buttonPair('white_outline_button_png', 'white_outline_button_on_png', size, white),
      ...buttonPair('white_shadow_button_png', 'white_shadow_button_on_png', size, shadowed),
      ...buttonPair('blue_outline_button_png', 'blue_outline_button_on_png', size, blue),
    ],
  },
  {
    bundle: 'store_links',
    images: [
      badge('android_png', 'robot', 'Android'),
      badge('ios_png', 'green-apple', 'App Store'),
      badge('amazon_png', 'shopping-cart', 'Amazon'),
    ],
  },
];
