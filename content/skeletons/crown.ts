/*
 * Builds a small figure from a crown and a sparkle in front of it, with a calm loop and a short
 * burst of 0.9 seconds. The burst comes from two acts that are merged; the loop is written by hand
 * and must use the same part names.
 */
import type { BundleSource } from '../source';
import { act, together } from './effects/compose';
import { sparkle } from './effects/lights';
import { art } from './icons';
import { breathe, wave } from './rig/courses';
import type { Figure } from './rig/figure';
import { movement } from './rig/movement';
import { skeleton } from './rig/skeleton';

/** The crown above the player's level. It jumps when experience arrives. */
const crown = (): Figure => {
  const thing = art('crown', 62);
  // Invisible until 0.3, largest at 0.5 and gone by 0.8. The idle loop holds its size at 0,
  // because otherwise the sparkle would stay on the crown.
  const glint = act(
    'glint',
    sparkle,
    { at: [14, -18] },
    { size: '0:0 0.3:0 0.5:0.9 0.8:0 0.9:0', turn: '0:0/ 0.9:140' },
  );
  const jump = act(
    'crown',
    thing,
    {},
    {
      move: '0:0,0 0.12:0,4 0.35:0,-20 0.55:0,0 0.68:0,-5 0.8:0,0 0.9:0,0',
      size: '0:1,1 0.12:1.14,0.84 0.35:0.94,1.1 0.55:1.1,0.9 0.68:1,1 0.9:1,1',
      turn: '0:0 0.2:-8 0.4:8 0.55:0 0.9:0',
    },
  );
  const { parts, moves } = together([jump, glint]);
  return {
    width: 64,
    height: 56,
    parts,
    movements: {
      idle: movement(4, { crown: { turn: wave(3), size: breathe(0.03, { rounds: 2 }) }, glint: { size: '0:0 4:0' } }),
      animation: movement(0.9, moves),
    },
  };
};

export const levelCrown: BundleSource = { bundle: 'game', skeletons: [skeleton('crown_json', crown)] };
