import { emojiAt } from '../../draw/emoji';
import { horizontal, vertical } from '../../draw/gradients';
import { palette } from '../../draw/palette';
import { sparkle } from '../../skeletons/effects/lights';
import { breathe } from '../../skeletons/rig/courses';
import type { Draw, Figure, Part } from '../../skeletons/rig/figure';
import { type Moves, movement } from '../../skeletons/rig/movement';
import { skeleton } from '../../skeletons/rig/skeleton';
import type { BundleSource } from '../../source';
import { giftSkeleton } from './gift';
import { progressBar } from './panels';
import { tune } from './sound';

const stickers = ['fox', 'rocket', 'strawberry', 'rainbow', 'teddy-bear', 'sailboat', 'cupcake', 'glowing-star'];

const cover: Draw = () =>
  '<rect x="-286" y="-166" width="572" height="344" rx="30" fill="#9c1f37"/>' +
  `<rect x="-286" y="-172" width="572" height="340" rx="30" fill="${vertical(...palette.ribbon)}"/>`;

const page =
  (side: -1 | 1): Draw =>
  () =>
    `<g transform="scale(${side} 1)"><path d="M0 -138Q120 -168 262 -150V140Q120 122 0 152Z" fill="#d9b981"/>` +
    `<path d="M0 -146Q120 -176 262 -158V132Q120 114 0 144Z" fill="${vertical('#fffdf6', '#f8e8c8')}"/>` +
    `<path d="M0 -146Q30 -156 60 -162V126Q30 132 0 144Z" fill="${horizontal({ color: '#c98f3e', opacity: 0.4 }, { color: '#c98f3e', opacity: 0 })}"/></g>`;

const place = (index: number) => {
  const [column, row] = [index % 4, Math.floor(index / 4)];
  return [(column < 2 ? -196 : 74) + (column % 2) * 122, -74 + row * 134] as const;
};

/** A sticker with its white edge. */
export const sticker =
  (name: string): Draw =>
  () =>
    '<circle cy="3" r="54" fill="#b98a4c" opacity=".35"/><circle r="54" fill="#fff"/>' +
    emojiAt(name, { x: 0, y: 0, size: 84.3 });

/** An open book in which the stickers appear one after the other. */
function book(): Figure {
  const parts = stickers.map(
    (name, index): Part => ({
      name: `sticker${index}`,
      at: place(index),
      turn: ((index * 7) % 5) * 4 - 8,
      draw: sticker(name),
    }),
  );
  const appear = Object.fromEntries(
    parts.map(({ name }, index): [string, Moves] => {
      const start = 0.3 + 0.1 * index;
      return [name, { size: `0:0 ${start}:0 ${start + 0.16}:1.25 ${start + 0.3}:1 1.8:1` }];
    }),
  );
  const wait = Object.fromEntries(
    parts.map(({ name }, index): [string, Moves] => [name, { size: breathe(0.04, { late: index * 0.12 }) }]),
  );
  return {
    width: 600,
    height: 400,
    parts: [
      { name: 'cover', at: [0, 0], draw: cover },
      { name: 'left', at: [0, 0], draw: page(-1) },
      { name: 'right', at: [0, 0], draw: page(1) },
      ...parts,
      { name: 'glint', at: [196, -110], draw: sparkle },
    ],
    movements: {
      animation: movement(1.8, {
        ...appear,
        left: { size: '0:0.1,1 0.3:1,1 1.8:1,1' },
        glint: { size: '0:0 1.2:0 1.45:3 1.8:0' },
      }),
      idle: movement(4, { ...wait, glint: { size: '0:0 2.6:0 2.9:2 3.2:0 4:0' } }),
    },
  };
}

export const stickersCollection: BundleSource = {
  bundle: 'stickers_collection',
  pictures: progressBar('progress_bar_bg', 'progress_bar'),
  skeletons: [
    skeleton('book_json', book),
    // Small and low enough for the captions above and below the book.
    skeleton('rules_json', () => ({ ...book(), origin: [0.5, 0.34], scale: 0.56, pixels: 1 })),
    giftSkeleton(),
  ],
  sounds: [tune('stickers_collection_effect', 'harp', 'E5 G5 C6 E6')],
};
