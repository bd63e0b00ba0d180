import { emojiAt } from '../../draw/emoji';
import { radial, vertical } from '../../draw/gradients';
import { palette, type Shade } from '../../draw/palette';
import { plate } from '../../draw/plates';
import type { BundleSource, Picture } from '../../source';
import { timerPlate } from './panels';

const tile = (key: string, shade: Shade, edge: string): Picture => ({
  key,
  width: 180,
  height: 180,
  svg: () =>
    plate({ x: 6, y: 6, width: 168, height: 168 }, { radius: 34, shade, edge, edgeHeight: 10, line: palette.line }),
});

const stars = [
  [40, 52, 3],
  [92, 30, 2],
  [236, 44, 3],
  [270, 92, 2],
  [24, 116, 2],
  [206, 22, 2],
  [286, 34, 2],
];

/** A garden at night. */
const night = () =>
  `<rect width="306" height="266" rx="22" fill="${vertical('#2c2f73', '#5a4fb0')}"/>` +
  `<circle cx="153" cy="112" r="120" fill="${radial([
    { color: '#ffe27a', opacity: 0.55 },
    { color: '#ffe27a', opacity: 0 },
  ])}"/>` +
  stars.map(([x, y, r]) => `<circle cx="${x}" cy="${y}" r="${r}" fill="#fff3d6"/>`).join('') +
  emojiAt('crescent-moon', { x: 258.3, y: 46.7, size: 41.3 }) +
  '<path d="M0 190Q80 158 160 184T306 172V244Q306 266 284 266H22Q0 266 0 244Z" fill="#3d6f57"/>' +
  '<path d="M0 222Q90 196 180 216T306 208V244Q306 266 284 266H22Q0 266 0 244Z" fill="#2f5a48"/>';

export const lanternWindow: BundleSource = {
  bundle: 'lantern_window',
  pictures: [
    { key: 'lantern_bg_png', width: 306, height: 266, svg: night, quality: 100 },
    tile('bonus_bg_on_png', ['#fff6c8', '#ffd34f'], '#b86f12'),
    tile('bonus_bg_off_png', ['#dfe3ea', '#a9b1bf'], palette.greyEdge),
    {
      key: 'lantern_arrow_png',
      width: 60,
      height: 60,
      svg: () =>
        `<path d="M8 22H28V8L54 32L28 56V42H8Z" fill="${palette.greenEdge}"/>` +
        `<path d="M8 20H28V6L54 29L28 52V38H8Z" fill="${vertical(...palette.green)}"/>`,
    },
    timerPlate('timer_bg_png', 215, 65),
  ],
};
