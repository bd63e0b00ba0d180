/*
 * Draws the face in layers that a figure can swap separately. `eyes` and `mouths` return one
 * drawing for each expression, and the gestures pick them by key, so renaming a key breaks the
 * movements that show it. The other functions return a single drawing. Features are placed from a
 * shared middle that lies right of the skull's, which makes the face look to the right.
 */
import { darken, lighten, mix } from '../../draw/colors';
import { radial } from '../../draw/gradients';
import type { Draw } from '../rig/figure';
import { ball, form, stroke } from './shapes';

/** X coordinate of the middle of the face. It differs from the middle of the head, because people look to the right. */
const X = 14;
/**
 * Y coordinate of the eyes. Brows and lids are placed from it, but nose, cheeks and mouth have
 * heights of their own and don't follow.
 */
const EYES = -262;

/** Eyes, open, closed and laughing. */
export function eyes(skin: string, iris: string, { lashes = false, apart = 31, size = 1 } = {}): Record<string, Draw> {
  // The left eye comes first, by default at x -17, the right one at 45.
  const places = [X - apart, X + apart] as const;
  const dark = darken(mix(skin, '#5a2433', 0.55), 0.35);
  // Turns the path of one lid into a drawing of both. Closed lids sag below their ends, laughing
  // ones arch above them.
  const lid = (path: (x: number) => string) => () => places.map((x) => stroke(path(x), dark, 6.5)).join('');
  return {
    open: () =>
      places
        .map((x, index) => {
          // The right eye is the far one, so it is a little narrower.
          const [rx, ry] = [(index ? 14.5 : 16) * size, 20 * size];
          // Shifts the gaze to the right. In the left eye at size 1 the iris ends at x -2, just
          // inside the white, which ends at -1.
          const look = x + 4 * size;
          return (
            `<ellipse cx="${x}" cy="${EYES}" rx="${rx + 1.5}" ry="${ry + 1.5}" fill="${darken(skin, 0.28)}" opacity=".55"/>` +
            `<ellipse cx="${x}" cy="${EYES}" rx="${rx}" ry="${ry}" fill="#fff"/>` +
            `<ellipse cx="${look}" cy="${EYES + 1}" rx="${11 * size}" ry="${13.5 * size}" fill="${radial([lighten(iris, 0.35), iris, darken(iris, 0.3)], { y: 0.8, radius: 0.75 })}"/>` +
            `<ellipse cx="${look + 0.5}" cy="${EYES}" rx="${6 * size}" ry="${8 * size}" fill="#1d1024"/>` +
            `<circle cx="${look - 4 * size}" cy="${EYES - 6 * size}" r="${4.2 * size}" fill="#fff"/>` +
            `<circle cx="${look + 4 * size}" cy="${EYES + 6 * size}" r="${2 * size}" fill="#fff" opacity=".8"/>` +
            stroke(
              `M${x - rx - 1} ${EYES - ry * 0.42}Q${x} ${EYES - ry * 1.36} ${x + rx + 1} ${EYES - ry * 0.42}`,
              dark,
              lashes ? 6 : 3.6,
            ) +
            (lashes ? stroke(`M${x - rx} ${EYES - ry * 0.5}l-8 -5`, dark, 4.5) : '')
          );
        })
        .join(''),
    closed: lid((x) => `M${x - 15} ${EYES + 3}Q${x} ${EYES + 14} ${x + 15} ${EYES + 3}`),
    happy: lid((x) => `M${x - 15} ${EYES + 6}Q${x} ${EYES - 16} ${x + 15} ${EYES + 6}`),
  };
}

/** Brows, which express moods together with the mouth. */
export const brows =
  (hair: string, { thick = 11, angry = 0 } = {}): Draw =>
  () =>
    stroke(
      `M${X - 50} ${EYES - 25 - angry}Q${X - 32} ${EYES - 37} ${X - 16} ${EYES - 27 + angry}`,
      darken(hair, 0.12),
      thick,
    ) +
    stroke(
      `M${X + 18} ${EYES - 27 + angry}Q${X + 34} ${EYES - 37} ${X + 48} ${EYES - 25 - angry}`,
      darken(hair, 0.12),
      thick,
    );

/** Mouths for talking and for moods. `y` is the middle. */
export function mouths(y = -204, { lips = '#7a2a3c', wide = 1 } = {}): Record<string, Draw> {
  const x = X + 4;
  const half = 24 * wide;
  // `T` mirrors the last control point, so the left half of the lower lip matches the right one.
  // Teeth and tongue scale with the opening.
  const opened = (width: number, depth: number) => () =>
    `<path d="M${x - width} ${y - 4}Q${x} ${y + 2} ${x + width} ${y - 4}Q${x + width * 0.8} ${y + depth} ${x} ${y + depth}T${x - width} ${y - 4}Z" fill="#5c1330"/>` +
    `<path d="M${x - width * 0.8} ${y - 1}Q${x} ${y + 4} ${x + width * 0.8} ${y - 1}L${x + width * 0.66} ${y + 5}Q${x} ${y + 9} ${x - width * 0.66} ${y + 5}Z" fill="#fff"/>` +
    `<ellipse cx="${x}" cy="${y + depth * 0.8}" rx="${width * 0.5}" ry="${depth * 0.26}" fill="#ff7d8c"/>`;
  return {
    // The resting mouth is a closed smile: the ends lie at y - 5 and the middle of the curve at y
    // + 4.
    open: () => stroke(`M${x - half} ${y - 5}Q${x} ${y + 13} ${x + half} ${y - 5}`, lips, 6),
    talk: opened(half * 0.9, 24),
    wide: opened(half * 1.15, 32),
    round: () =>
      `<ellipse cx="${x}" cy="${y + 2}" rx="${half * 0.5}" ry="12" fill="#5c1330"/><ellipse cx="${x}" cy="${y + 8}" rx="${half * 0.32}" ry="5" fill="#ff7d8c"/>`,
    sad: () => stroke(`M${x - half * 0.9} ${y + 7}Q${x} ${y - 12} ${x + half * 0.9} ${y + 7}`, lips, 6),
  };
}

/** A bare head with the visible ear. */
export const head =
  (skin: string, { pointed = false, blush = 0.5 } = {}): Draw =>
  () => {
    // The ear is painted before the skull, which hides its root. The round one reaches x -104 and
    // stands 14 units out.
    const ear = pointed
      ? form(`M-70 -250Q-96 -300 -136 -306Q-124 -244 -74 -226`, skin, 0.14) +
        form(`M-78 -252Q-98 -284 -120 -292Q-112 -252 -82 -238`, mix(skin, '#d2495a', 0.3), 0.08)
      : ball(-84, -244, 20, 25, skin) + ball(-84, -242, 11, 15, mix(skin, '#d2495a', 0.3));
    // Fades to nothing at the rim, so the cheeks have no hard edge. With `blush` 0 they vanish.
    const cheek = radial([
      { color: '#ff5f6d', opacity: blush },
      { color: '#ff5f6d', opacity: 0 },
    ]);
    return (
      ear +
      ball(0, -252, 90, 86, skin) +
      `<ellipse cx="${X - 46}" cy="-226" rx="22" ry="16" fill="${cheek}"/><ellipse cx="${X + 52}" cy="-226" rx="19" ry="16" fill="${cheek}"/>`
    );
  };

/**
 * `size` scales the nose around a fixed middle, so a big one grows towards the eyes and the mouth
 * alike.
 */
export const nose =
  (skin: string, size = 1): Draw =>
  () =>
    ball(X + 8, -232, 21 * size, 18 * size, mix(skin, '#ff6a5e', 0.25)) +
    `<ellipse cx="${X + 2}" cy="${-238}" rx="${6 * size}" ry="${4 * size}" fill="#fff" opacity=".55"/>`;
