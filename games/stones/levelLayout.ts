import type { ByMode, Placement } from '../../engine';

/**
 * Layout of a level on portrait, square and landscape screens. A portrait screen has the controls above and below the
 * field, others beside it.
 */
export const levelLayout = {
  /** Free space around the field. */
  margins: [
    { side: 14, top: 326, bottom: 180 },
    { side: 300, top: 24, bottom: 24 },
    { side: 420, top: 24, bottom: 24 },
  ] as ByMode<{ side: number; top: number; bottom: number }>,
  /** Space below the field for the speech bubble of the tutorial. */
  bubble: [390, 290, 290] as ByMode<number>,
  maxScale: 2,
  movesScale: [1, 1, 1.2] as ByMode<number>,
  moves: [
    // The counter of rubies appears above it, beside the offer of more moves.
    { x: { align: 'center' }, y: { align: 'top', dy: -134 } },
    { x: { align: 'left', dx: 40 }, y: { align: 'top', dy: -200 } },
    { x: { align: 'center', dx: -790 }, y: { align: 'top', dy: -200 } },
  ] as ByMode<Placement>,
  boosterScale: [0.66, 1, 1.2] as ByMode<number>,
  /** Returns the place of one of the three boosters. On portrait screens, the gun stands beside them. */
  placeBooster: (index: number): ByMode<Placement> => [
    { x: { align: 'center', dx: 116 * (index - 1) }, y: 100 },
    { x: { align: 'right', dx: -65 }, y: 640 - 210 * index },
    { x: { align: 'center', dx: 770 }, y: 640 - 230 * index },
  ],
};
