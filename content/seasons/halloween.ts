/*
 * Draws the Halloween decorations as SVG strings and gathers them in one bundle of still pictures
 * and animated figures. The picture functions build their shapes around a handy origin, and the
 * bundle turns or mirrors the finished markup to get the opposite corner or side, so a change to
 * the web or the roots shows in both of their pictures. The figures pair named parts with
 * movements under the same names, which is why renaming a part means renaming its movement too. In
 * the tracks written here the last key falls at the length of the movement and repeats the first
 * value, so the loop closes without a jump.
 */
import { emojiAt } from '../draw/emoji';
import { vertical } from '../draw/gradients';
import { act, together } from '../skeletons/effects/compose';
import { glow } from '../skeletons/effects/lights';
import { breathe, wave } from '../skeletons/rig/courses';
import type { Draw, Figure } from '../skeletons/rig/figure';
import { movement } from '../skeletons/rig/movement';
import { skeleton } from '../skeletons/rig/skeleton';
import type { BundleSource } from '../source';
import { picture } from '../ui/picture';

/**
 * Side of the square web picture. The longest threads end at 4 + 208 = 212, which leaves room for
 * their round ends. The turned copy rotates about half of this value, so picture and rotation have
 * to share it.
 */
const WEB = 220;

/** A cobweb that hangs in the upper left corner. */
const web = () => {
  // Turns an angle and a distance from the corner point (4, 4) into SVG coordinates. As y grows
  // downwards, 0 degrees runs along the top edge and 90 down the left one: at(0, 60) gives "64.0
  // 4.0" and at(90, 60) gives "4.0 64.0".
  const at = (degrees: number, reach: number) => {
    // Math.cos and Math.sin expect radians.
    const turn = (degrees * Math.PI) / 180;
    return `${(4 + reach * Math.cos(turn)).toFixed(1)} ${(4 + reach * Math.sin(turn)).toFixed(1)}`;
  };
  // The spokes stand 18 degrees apart. The rings below rely on that step, because they put their
  // control points 9 degrees back, halfway between two spokes.
  const spokes = [0, 18, 36, 54, 72, 90];
  // The remainder is 0 only for the indexes 0 and 5, so the two outer threads along the edges
  // reach 208 and the four between them 196.
  const threads = spokes.map((turn, index) => `M4 4L${at(turn, index % 5 ? 196 : 208)}`);
  // Each ring starts on the first spoke, which is why slice(1) skips it, and then curves from
  // spoke to spoke. The control point lies at 88% of the reach, for example 52.8 for the ring at
  // 60, so the thread sags towards the corner as in a real web.
  const rings = [60, 104, 148, 188].map(
    (reach) =>
      `M${at(0, reach)}${spokes
        .slice(1)
        .map((turn) => `Q${at(turn - 9, reach * 0.88)} ${at(turn, reach)}`)
        .join('')}`,
  );
  // Threads and rings share a single path, so the opacity applies to the web as a whole and
  // crossings do not come out brighter. Without fill="none" the rings would be filled in.
  return `<path d="${[...threads, ...rings].join('')}" fill="none" stroke="#fff" stroke-width="4" stroke-linecap="round" opacity=".9"/>`;
};

/**
 * The foot of the trunk is the origin and the branches grow into negative y, so scaling keeps the
 * foot at y = 170 while the crown rises. At size 1.2 the top point lies at 170 - 128 * 1.2 = 16.4,
 * still inside the picture of 180. Stroke widths scale along with the tree.
 */
const bareTree = (x: number, size: number) =>
  `<g transform="translate(${x} 170) scale(${size})" fill="none" stroke="#3a2a4d" stroke-linecap="round" stroke-linejoin="round">` +
  '<path d="M0 0Q-6 -40 2 -84" stroke-width="16"/><path d="M-1 -40Q-26 -62 -30 -96M1 -54Q26 -72 34 -110M2 -82Q-8 -104 -4 -128M2 -82Q14 -98 16 -122" stroke-width="8"/>' +
  '<path d="M-24 -72L-46 -80M24 -84L48 -86M-30 -92L-20 -112" stroke-width="5"/></g>';

/**
 * Large and small trees take turns, beginning and ending with a large one. The ground comes last
 * because it has to cover the feet of the trunks: near the first tree its edge is at about y =
 * 166, above the feet at 170.
 */
const forest = () =>
  [62, 138, 214, 290, 366, 442, 516].map((x, index) => bareTree(x, index % 2 ? 0.94 : 1.2)).join('') +
  `<path d="M10 180Q120 142 290 158Q460 146 570 180Z" fill="${vertical('#5a4573', '#3a2a4d')}"/>`;

/**
 * The same curves are drawn twice, first wide and dark, then narrower, lighter and 3 units higher.
 * The dark stroke that stays visible, thicker below, makes the roots look round. Change a curve in
 * both paths, or the shade comes apart from its root.
 */
const roots = () =>
  '<g fill="none" stroke-linecap="round"><path d="M8 10Q80 20 112 62T150 150M40 16Q44 70 26 112M96 44Q76 92 92 138M60 18Q130 14 188 34" stroke="#4a2f1c" stroke-width="17"/>' +
  '<path d="M8 7Q80 17 112 59T150 147M40 13Q44 67 26 109M96 41Q76 89 92 135M60 15Q130 11 188 31" stroke="#8a5a33" stroke-width="10"/></g>' +
  emojiAt('spider', { x: 150.3, y: 60.7, size: 44.3 });

/**
 * The middle pumpkin is the largest and comes last, so it stands in front of the two beside it.
 */
const pumpkins = () =>
  emojiAt('jack-o-lantern', { x: 62.3, y: 80.7, size: 106.3 }) +
  emojiAt('jack-o-lantern', { x: 202.3, y: 84.7, size: 96.3 }) +
  emojiAt('jack-o-lantern', { x: 132.3, y: 62.7, size: 118.3 });

/**
 * Returns a function instead of markup, because a part of a figure takes a Draw that is called
 * when the part is drawn.
 */
const art =
  (name: string, size: number): Draw =>
  () =>
    emojiAt(name, { x: 0, y: 0, size });

/** A lantern that rocks, with a light that flickers. */
const jack = (): Figure => ({
  width: 150,
  height: 150,
  parts: [
    { name: 'light', at: [0, 6], size: 1.5, draw: glow, tint: 'ffb43c', glow: true, detail: 0.4 },
    { name: 'jack', joint: [0, 60], draw: art('jack-o-lantern', 140.3) },
  ],
  movements: {
    animation: movement(3, {
      jack: { turn: wave(4), size: breathe(0.02) },
      light: { fade: '0:0.5 0.4:0.8 0.7:0.45 1.2:0.9 1.6:0.55 2.3:0.85 3:0.5', size: breathe(0.06, { rounds: 3 }) },
    }),
  },
});

/**
 * The flame and its light share the point [0, -58] above the candle, so moving one means moving
 * the other.
 */
const candle = (): Figure => {
  // The flame is drawn around a point near its base, from 10 below to 34 above. Scaling therefore
  // moves mostly the tip, and the flame stays on its wick.
  const flame: Draw = () => `<path d="M0 -34Q20 -6 0 10Q-20 -6 0 -34Z" fill="${vertical('#fff3a0', '#ff9a2c')}"/>`;
  // The candle itself has no track and stands still. The size of the flame has separate values for
  // width and height, which change against each other: at 0.4 it is narrow and tall (0.7, 1), at
  // 0.9 wide and low (0.85, 0.75).
  const acts = together([
    act(
      'light',
      glow,
      { at: [0, -58], tint: 'ffd34f', glow: true, detail: 0.4 },
      { fade: '0:0.6 0.5:0.9 1:0.55 1.6:0.85 2:0.6' },
    ),
    act('candle', art('candle', 130.3), { at: [0, 0] }, {}),
    act(
      'flame',
      flame,
      { at: [0, -58], size: 0.8 },
      { size: '0:0.8,0.8 0.4:0.7,1 0.9:0.85,0.75 1.4:0.72,0.95 2:0.8,0.8' },
    ),
  ]);
  // The 2 seconds equal the last key of both tracks, so change them together.
  return { width: 120, height: 160, parts: acts.parts, movements: { animation: movement(2, acts.moves) } };
};

/**
 * The owls turn one after the other and in opposite directions: the first between 0.6 and 2
 * seconds, the second between 2.2 and 3.6. The later breath of the second owl keeps the pair from
 * moving in step. Their joints, at y = 48, lie just above the branch at 52, so they rock on their
 * feet.
 */
const owls = (): Figure => ({
  width: 240,
  height: 130,
  parts: [
    {
      name: 'branch',
      at: [0, 52],
      // Drawn around its own origin, since `at` puts the branch in its place.
      draw: () =>
        '<path d="M-116 4Q-40 -8 0 2T116 -4M60 -2L84 -22" fill="none" stroke="#6b4030" stroke-width="12" stroke-linecap="round"/>',
    },
    { name: 'owl1', joint: [-52, 48], draw: () => emojiAt('owl', { x: -52.3, y: 0.7, size: 92.3 }) },
    { name: 'owl2', joint: [30, 48], draw: () => emojiAt('owl', { x: 30.3, y: 6.7, size: 78.3 }) },
  ],
  movements: {
    animation: movement(4, {
      owl1: { turn: '0:0 0.6:0 0.8:9 1.8:9 2:0 4:0', size: breathe(0.02) },
      owl2: { turn: '0:0 2.2:0 2.4:-9 3.4:-9 3.6:0 4:0', size: breathe(0.02, { late: 0.3 }) },
    }),
  },
});

/**
 * The half turn about the centre takes the web from the upper left corner to the lower right one.
 * The right roots are mirrored with scale(-1 1), which sends x to negative values, and the shift
 * by the picture's width of 200 brings them back: x = 8 ends up at 192.
 */
export const halloween: BundleSource = {
  bundle: 'halloween',
  pictures: [
    picture('web_top', WEB, WEB, web),
    picture('web_bottom', WEB, WEB, () => `<g transform="rotate(180 ${WEB / 2} ${WEB / 2})">${web()}</g>`),
    picture('forest', 580, 180, forest),
    picture('roots_left', 200, 170, roots),
    picture('roots_right', 200, 170, () => `<g transform="translate(200 0) scale(-1 1)">${roots()}</g>`),
    picture('pumpkins', 264, 140, pumpkins),
  ],
  skeletons: [
    skeleton('halloween_jack_json', jack),
    skeleton('halloween_candle_json', candle),
    skeleton('halloween_owls_json', owls),
  ],
};
