/*
 * Draws bodies, legs and arms as SVG markup, painted from back to front. `more` is an extra layer,
 * given as markup or as a Draw that is called while drawing; it lies over the cloth but under the
 * belt. The two halves of an arm are separate drawings and meet only if both get the same elbow.
 */
import { darken, lighten } from '../../draw/colors';
import { horizontal, vertical } from '../../draw/gradients';
import type { Draw } from '../rig/figure';
import { ball, form, limb, round, stroke } from './shapes';

/**
 * The belt in `tunic` is fitted to this outline by hand: its ends at x -73 and 73 stand about 3
 * units out of the cloth there. A wider trunk needs a wider belt.
 */
const TRUNK = 'M-54 -186Q-74 -120 -70 -66Q-66 -42 0 -40Q66 -42 70 -66Q74 -120 54 -186Q0 -200 -54 -186';

/** A round body in a tunic with a belt. */
export const tunic =
  (color: string, { belt = '#7a4a2b', buckle = '#ffd24a', more = '' as string | Draw } = {}): Draw =>
  () =>
    form(TRUNK, color) +
    (typeof more === 'function' ? more() : more) +
    `<path d="M-73 -100Q0 -84 73 -100L72 -76Q0 -60 -72 -76Z" fill="${vertical(lighten(belt, 0.25), darken(belt, 0.2))}"/>` +
    `<rect x="-2" y="-97" width="36" height="30" rx="7" fill="${vertical(lighten(buckle, 0.4), buckle)}"/>` +
    `<rect x="7" y="-89" width="18" height="14" rx="4" fill="${darken(belt, 0.2)}"/>`;

/** A body in a long dress that hides the legs. */
export const dress =
  (color: string, { trim = '#ffe27a', more = '' as string | Draw } = {}): Draw =>
  () =>
    form(
      'M-40 -186Q-52 -140 -44 -118Q-74 -60 -84 -8Q0 14 84 -8Q74 -60 44 -118Q52 -140 40 -186Q0 -198 -40 -186',
      color,
    ) +
    `<path d="M-80 -26Q0 -4 80 -26L84 -8Q0 14 -84 -8Z" fill="${trim}"/>` +
    stroke('M-34 -84Q-46 -50 -50 -18M6 -88Q8 -50 6 -10M38 -84Q48 -50 54 -18', darken(color, 0.35), 4, 0.35) +
    (typeof more === 'function' ? more() : more) +
    `<path d="M-46 -126Q0 -112 46 -126L45 -108Q0 -94 -45 -108Z" fill="${vertical(lighten(trim, 0.4), trim)}"/>`;

/** Trousers and a boot. The toes point right. */
export const leg =
  (x: number, trousers: string, boots: string): Draw =>
  () =>
    limb(`M${x} -58L${x} -26`, trousers, 38) +
    form(
      `M${x - 21} -36Q${x - 24} -6 ${x - 22} -2Q${x} 3 ${x + 34} -2Q${x + 42} -18 ${x + 20} -22Q${x + 19} -30 ${x + 20} -36Q${x} -42 ${x - 21} -36`,
      boots,
    ) +
    `<rect x="${x - 24}" y="-43" width="48" height="13" rx="6.5" fill="${horizontal(lighten(boots, 0.3), boots)}"/>`;

/** From the shoulder to the elbow and on to the hand. */
export const upperArm =
  (shoulder: readonly [number, number], elbow: readonly [number, number], color: string): Draw =>
  () =>
    limb(`M${shoulder.join(' ')}L${elbow.join(' ')}`, color, 40);

/**
 * `cuff` has to come after `sleeve` in the pattern, because its default is computed from it.
 */
export const foreArm =
  (
    elbow: readonly [number, number],
    hand: readonly [number, number],
    { sleeve, skin, cuff = lighten(sleeve, 0.25) }: { sleeve: string; skin: string; cuff?: string },
  ): Draw =>
  () => {
    const [x, y] = hand;
    // Part 0 is the elbow and part 1 the hand. With the elbow at [0, 0] and the hand at [50, 0],
    // the sleeve ends at x 27.5 and the cuff is centered on 34.
    const pointAt = (part: number) => [elbow[0] + (x - elbow[0]) * part, elbow[1] + (y - elbow[1]) * part] as const;
    const [cuffX, cuffY] = pointAt(0.68);
    // The cuff covers the end of the sleeve, and the hand covers the front of the cuff. The thumb
    // keeps its offset from the hand, whatever the direction of the arm.
    return (
      limb(`M${elbow.join(' ')}L${pointAt(0.55).join(' ')}`, sleeve, 36) +
      ball(cuffX, cuffY, 21, 18, cuff) +
      `<circle cx="${x}" cy="${y}" r="21" fill="${round(skin)}"/>` +
      `<ellipse cx="${x + 11}" cy="${y - 12}" rx="8" ry="11" fill="${round(skin)}" transform="rotate(24 ${x + 11} ${y - 12})"/>`
    );
  };
