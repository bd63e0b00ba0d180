import { emojiAt } from '../../draw/emoji';
import { vertical } from '../../draw/gradients';
import { palette } from '../../draw/palette';
import type { BundleSource } from '../../source';
import { listIcons } from './clothes';
import { giftSkeleton } from './gift';
import { progressBar, timerPlate } from './panels';

/** A dressing room with a mirror. */
const room = () =>
  `<rect width="596" height="300" rx="28" fill="${vertical('#ffd9c2', '#f6a98f')}"/>` +
  '<path d="M0 232H596V272Q596 300 568 300H28Q0 300 0 272Z" fill="#b97a48"/><path d="M0 232H596V244H0Z" fill="#8a5a33"/>' +
  `<path d="M330 226V96Q330 34 392 34T454 96V226Z" fill="${palette.goldEdge}"/>` +
  `<path d="M342 222V98Q342 46 392 46T442 98V222Z" fill="${vertical('#e9f9ff', '#a9dcf2')}"/>` +
  '<path d="M356 150L420 78M366 186L430 114" stroke="#fff" stroke-width="9" stroke-linecap="round" opacity=".7"/>' +
  '<path d="M478 74H572" stroke="#8a5a33" stroke-width="9" stroke-linecap="round"/>' +
  emojiAt('dress', { x: 505.3, y: 124.7, size: 96.3 }) +
  emojiAt('coat', { x: 554.3, y: 126.7, size: 92.3 }) +
  emojiAt('potted-plant', { x: 44.3, y: 196.7, size: 98.3 });

export const wardrobeWindow: BundleSource = {
  bundle: 'wardrobe_window',
  pictures: [
    { key: 'window_bg', width: 596, height: 300, svg: room, quality: 100 },
    ...listIcons().map((draw, index) => ({
      key: `stage${index + 1}_icon`,
      width: 150,
      height: 130,
      svg: () => `<g transform="translate(75 65)">${draw()}</g>`,
    })),
    ...progressBar('progress_bg', 'progress_fill'),
    timerPlate('timer_bg', 180, 50),
  ],
  skeletons: [giftSkeleton()],
};
