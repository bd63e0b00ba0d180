/*
 * Builds a helicopter that flies in, hovers and leaves. Rotor and rope are attached to the
 * machine, so its flight path carries them along, and their own courses add only the whirl and the
 * swing.
 */
import { emoji } from '../../draw/emoji';
import type { Figure } from '../rig/figure';
import { movement } from '../rig/movement';

export function helicopter(): Figure {
  const parts = [
    { name: 'machine', at: [0, 0] as const, draw: () => emoji('helicopter', { x: 0, y: 60, size: 150, flip: true }) },
    {
      name: 'rotor',
      on: 'machine',
      at: [-4, -48] as const,
      draw: () =>
        '<ellipse rx="72" ry="7" fill="#fff" opacity=".55"/><path d="M-66 0H66" stroke="#6b7a9c" stroke-width="3" opacity=".5"/>',
    },
    {
      name: 'rope',
      on: 'machine',
      at: [0, 40] as const,
      draw: () => '<path d="M0 0V34" stroke="#7a4a2b" stroke-width="4"/>',
    },
  ];
  // Makes sixteen keys a second that switch the width between 0.72 and 1, which looks like
  // spinning blades. For 0.9 s there are 15 keys, the last at 0.875 s, so none lies beyond the
  // movement.
  const whirl = (seconds: number) => () =>
    Array.from({ length: Math.round(seconds * 16) + 1 }, (_, step) => ({
      time: step / 16,
      value: [step % 2 ? 1 : 0.72, 1] as const,
    }));
  // The arrival ends at offset 0,0 without a tilt, and the departure starts from there, so the two
  // can follow each other without a jump.
  return {
    width: 180,
    height: 220,
    parts,
    movements: {
      appearance: movement(4, {
        machine: { move: '0:-260,200 0.5:8,-8 0.7:0,0 4:0,0', turn: '0:-14 0.45:9 0.8:0 4:0' },
        rope: { turn: '0:40 0.4:-16 0.57:0 4:0' },
        rotor: { size: whirl(4) },
      }),
      disappearance: movement(0.9, {
        machine: { move: '0:0,0 0.2:-10,-10 0.9:330,260', turn: '0:0 0.25:6 0.9:-16' },
        rope: { turn: '0:0 0.4:-30 0.9:-20' },
        rotor: { size: whirl(0.9) },
      }),
    },
  };
}
