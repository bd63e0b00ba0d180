import { vertical } from '../../draw/gradients';
import { palette, type Shade } from '../../draw/palette';
import { goldStar } from '../../skeletons/effects/lights';
import { small } from '../../skeletons/icons';
import { breathe } from '../../skeletons/rig/courses';
import type { Draw, Figure } from '../../skeletons/rig/figure';
import { type Movement, movement } from '../../skeletons/rig/movement';

const disc =
  (shade: Shade, edge: string, extra = ''): Draw =>
  () =>
    extra +
    `<ellipse cy="9" rx="49" ry="42" fill="${edge}"/><ellipse rx="49" ry="42" fill="${vertical(...shade)}"/>` +
    '<ellipse cy="-24" rx="28" ry="9" fill="#fff" fill-opacity=".4"/>';

/** Hard levels have horns. */
const horns = `<path d="M-44 -18Q-56 -40 -46 -58Q-38 -40 -22 -34ZM44 -18Q56 -40 46 -58Q38 -40 22 -34Z" fill="#fff3d6" stroke="${palette.violetEdge}" stroke-width="4" stroke-linejoin="round"/>`;

const faces: Record<string, Draw> = {
  past: disc(palette.gold, palette.goldEdge),
  current: disc(palette.ribbon, palette.ribbonEdge),
  future: disc(palette.grey, palette.greyEdge),
  hard_past: disc(palette.violet, palette.violetEdge, horns),
  hard_current: disc(palette.violet, palette.violetEdge, horns),
  hard_future: disc(palette.grey, palette.greyEdge, horns),
};

const emptyStar: Draw = () =>
  '<path d="M0 -13L4 -4.5L13 -3.5L6.5 3L8 12L0 7.5L-8 12L-6.5 3L-13 -3.5L-4 -4.5Z" fill="#fff3d6" stroke="#c98f3e" stroke-width="2.5" stroke-linejoin="round"/>';
const starPlaces = [
  [-30, 32],
  [0, 40],
  [30, 32],
] as const;

/** A level's button on the map, with an animation for each state of the level. */
export function levelButton(): Figure {
  const show = (face: string, stars?: number) => ({
    face: { show: `0:${face}` },
    ...Object.fromEntries(
      starPlaces.map((_, index) => [
        `star${index}`,
        { show: `0:${stars === undefined ? 'none' : index < stars ? 'open' : 'empty'}` },
      ]),
    ),
  });
  const movements: Record<string, Movement> = {};
  for (const face of Object.keys(faces)) {
    const isCurrent = face.endsWith('current');
    const parts = show(face);
    movements[face] = isCurrent
      ? movement(1.6, { ...parts, face: { ...parts.face, size: breathe(0.08) } })
      : movement(1, parts);
    if (face.endsWith('past'))
      for (const stars of [0, 1, 2, 3]) movements[`${face}_stars${stars}`] = movement(1, show(face, stars));
  }
  return {
    width: 110,
    height: 110,
    parts: [
      { name: 'face', at: [0, -10], looks: faces, rest: 'future' },
      ...starPlaces.map((at, index) => ({
        name: `star${index}`,
        at,
        size: 1.1,
        draw: small(goldStar, 0, 0, 0.62),
        looks: { empty: small(emptyStar, 0, 0, 1.2) },
        rest: '',
      })),
    ],
    movements,
  };
}
