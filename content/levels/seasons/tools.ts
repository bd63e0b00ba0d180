import { vertical } from '../../draw/gradients';
import { form, limb, shine, stroke } from '../../skeletons/people/shapes';
import type { Draw } from '../../skeletons/rig/figure';

const wateringCan: Draw = () =>
  stroke('M-20 -26Q-66 -44 -58 4Q-52 30 -24 26', '#1f5f9e', 11) +
  limb('M26 14L60 -24', '#62c3ff', 13) +
  `<path d="M46 -36L74 -12L80 -24Q74 -42 56 -44Z" fill="${vertical('#8ad6ff', '#2a86d8')}"/>` +
  form('M-32 -26L-36 34Q0 46 36 34L32 -26Q0 -18 -32 -26', '#3f9fe8') +
  `<ellipse cx="0" cy="-26" rx="32" ry="9" fill="#1f5f9e"/>` +
  shine(-18, 4, 5, 16, 4, 0.6);

const shovel: Draw = () =>
  limb('M0 -46L0 14', '#b97a48', 10) +
  limb('M-13 -48H13', '#e0593a', 11) +
  form('M-17 10Q0 4 17 10L16 34Q10 50 0 56Q-10 50 -16 34Z', '#a3b1ca', 0.3);

/** A watering can with a shovel, around (0, 0) and about 150 units wide. */
export const gardenTools: Draw = () =>
  `<g transform="translate(-40 0) rotate(14)">${shovel()}</g><g transform="translate(16 12)">${wateringCan()}</g>`;
