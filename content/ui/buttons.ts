/*
 * Lists the rectangular button images in two sizes and several colours. A style is a colour pair
 * from buttonColours plus measures for the size; buttonPair turns it into a normal and a pressed
 * image, and alone into a single one for buttons without a pressed state.
 */
import type { BundleSource, Picture } from '../source';
import { type ButtonStyle, button, buttonColours, buttonPair } from './controls';

const large = { width: 126, height: 108 };
const small = { width: 96, height: 78 };
/**
 * No edgeHeight is given, so button uses its default of 9.
 */
const largeStyle = (color: keyof typeof buttonColours): ButtonStyle => ({ ...buttonColours[color], radius: 36 });
const smallStyle = (color: keyof typeof buttonColours): ButtonStyle => ({
  ...buttonColours[color],
  radius: 26,
  edgeHeight: 7,
});

const alone = (key: string, size: { width: number; height: number }, style: ButtonStyle): Picture => ({
  key,
  ...size,
  // The box starts at 0, 0 and has the picture's own size, so the button fills the image.
  svg: () => button({ x: 0, y: 0, ...size }, style),
});

/**
 * Both bundles list these same two picture objects, so a change here reaches both.
 */
const smallGreen = buttonPair('small_green_button', 'small_green_button_on', small, smallStyle('green'));

export const buttonPictures: BundleSource[] = [
  {
    bundle: 'buttons',
    pictures: [
      ...buttonPair('window_button_png', 'window_button_on_png', large, largeStyle('green')),
      ...buttonPair('blue_button_png', 'blue_button_on_png', large, largeStyle('blue')),
      alone('window_button_disabled_png', large, largeStyle('grey')),
      ...buttonPair('small_blue_button', 'small_blue_button_on', small, smallStyle('blue')),
      ...smallGreen,
      alone('small_button_off', small, smallStyle('grey')),
    ],
  },
  {
    bundle: 'buttons_main',
    pictures: [...smallGreen, ...buttonPair('red_button', 'red_button_on', large, largeStyle('red'))],
  },
];
