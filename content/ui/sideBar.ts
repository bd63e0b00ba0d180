/*
 * Draws the parts of the side bar: the round plate behind its icons, the pale backgrounds of its
 * captions, and the lock and attention marks. The plates are stacks of shapes painted from back to
 * front, each smaller than the coloured one below so that a rim remains.
 */
import { vertical } from '../draw/gradients';
import { palette } from '../draw/palette';
import { inset, rounded } from '../draw/plates';
import type { BundleSource } from '../source';
import { attention } from './marks';
import { picture } from './picture';
import { things } from './things';

/** Round background of the side bar's icons, 200 units wide. */
export function slot(): string {
  // The centres differ by a few units on purpose of the relief: the shadow sits lowest, and the
  // white ring is 5 units wide at the top but only 3 at the bottom.
  return (
    `<circle cx="100" cy="104" r="95" fill="#3a2a1a" opacity=".28"/>` +
    `<circle cx="100" cy="99" r="96" fill="${vertical('#d99f52', '#a56a2c')}"/>` +
    `<circle cx="100" cy="97" r="88" fill="#ffffff"/>` +
    `<circle cx="100" cy="98" r="84" fill="${vertical(...palette.panel)}"/>` +
    `<ellipse cx="100" cy="48" rx="56" ry="24" fill="#ffffff" opacity=".45"/>`
  );
}

/** White background of captions; stretches to the text's width. */
function caption(width: number, height: number): string {
  // Half the height as radius makes the ends round at both heights in use, 74 and 64.
  const box = { x: 0, y: 0, width, height };
  return (
    rounded(box, height / 2, '#a56a2c') +
    rounded(inset(box, 4, 8), height / 2, vertical('#ffffff', '#ffffff', '#fff1d0'))
  );
}

/**
 * The sizes given to `picture` and `caption` have to agree, since the caption fills its whole box.
 */
export const sideBarPictures: BundleSource[] = [
  {
    bundle: 'sidebar',
    pictures: [
      picture('icon_bg', 200, 200, slot),
      picture('icon_text_bg', 120, 74, () => caption(120, 74)),
      picture('caption_bg', 120, 64, () => caption(120, 64)),
      picture('lock', 90, 90, () => things.lock(45, 45, 88)),
      picture('attention_png', 66, 66, () => attention(33, 33, 65)),
    ],
  },
];
