/*
 * Draws a face in one of three moods and a branching arm, as pieces that can be placed on a body.
 * Both scale with their width and lie above y = 0. The mood picks the tilt of the brows and the
 * shape of the mouth, and teeth builds the two toothed grins.
 */
import { darken, lighten } from '../draw/colors';
import { radial } from '../draw/gradients';
import type { Drawn } from './scene';

/** Glowing eyes and a jagged grin, the face of all evil creatures. */
export function face(width: number, glow: string, mood: 'sleepy' | 'grumpy' | 'furious'): Drawn {
  const eye = width * 0.17;
  // Tilt of the brows. At 0.1 the inner end sits higher than the outer one, 1.14 against 0.86 eye
  // units; at -0.7 it drops to 0.42 against 1.18, a steep scowl.
  const lid = { sleepy: 0.1, grumpy: -0.35, furious: -0.7 }[mood];
  return {
    width,
    height: width * 0.8,
    svg: () => {
      // side mirrors the eye. Pupils shift against side, towards the nose, while the extra -1
      // moves both glints to the left, as from one light.
      const look = (side: 1 | -1) => {
        const x = side * width * 0.26;
        const y = -width * 0.52;
        return (
          `<ellipse cx="${x}" cy="${y}" rx="${eye * 1.18}" ry="${eye * 1.22}" fill="#2a1526"/>` +
          `<ellipse cx="${x}" cy="${y}" rx="${eye * 0.92}" ry="${eye * 0.96}" fill="${radial([lighten(glow, 0.6), glow], { radius: 0.6 })}"/>` +
          `<circle cx="${x - side * eye * 0.18}" cy="${y + eye * 0.12}" r="${eye * 0.4}" fill="#2a1526"/>` +
          `<circle cx="${x - side * eye * 0.3 - 1}" cy="${y - eye * 0.1}" r="${eye * 0.15}" fill="#fff"/>` +
          `<path d="M${x + side * eye * 1.4} ${y - eye * (0.9 - lid * 0.4)}L${x - side * eye * 0.95} ${y - eye * (1.05 + lid * 0.9)}" stroke="#2a1526" stroke-width="${eye * 0.55}" stroke-linecap="round"/>`
        );
      };
      const wide = width * 0.3;
      // All three mouths are built and one is picked, which is harmless because they are plain
      // strings.
      const mouth = {
        sleepy: `<path d="M${-wide * 0.6} ${-width * 0.16}q${wide * 0.6} ${width * 0.07} ${wide * 1.2} 0" fill="none" stroke="#2a1526" stroke-width="${width * 0.05}" stroke-linecap="round"/>`,
        grumpy: teeth(wide * 0.8, width * 0.11, -width * 0.2, 3),
        furious: teeth(wide * 1.15, width * 0.2, -width * 0.24, 5),
      }[mood];
      return look(-1) + look(1) + mouth;
    },
  };
}

/**
 * y is the upper lip and teeth hang from it to 55% of the height. With half = 10 and count = 5 a
 * step is 4: the first tip is at -8 and the lip is met again at -6.
 */
function teeth(half: number, height: number, y: number, count: number): string {
  const step = (2 * half) / count;
  const points = Array.from(
    { length: count },
    (_, tooth) => `L${-half + step * (tooth + 0.5)} ${y + height * 0.55}L${-half + step * (tooth + 1)} ${y}`,
  ).join('');
  return (
    `<path d="M${-half} ${y}Q0 ${y - height * 0.25} ${half} ${y}Q${half * 0.8} ${y + height} 0 ${y + height}T${-half} ${y}Z" fill="#2a1526"/>` +
    `<path d="M${-half} ${y}${points}Z" fill="#fff6df"/>`
  );
}

/** A thin raised arm of twigs, cable or cane. */
export function arm(width: number, color: string): Drawn {
  return {
    width,
    height: width * 1.1,
    // The three twigs start at -0.5 of the width, a little below the end of the forearm at -0.56,
    // so the strokes overlap without a gap.
    svg: () =>
      `<path d="M${-width * 0.4} 0Q${width * 0.1} ${-width * 0.1} ${width * 0.12} ${-width * 0.56}M${width * 0.12} ${-width * 0.5}L${-width * 0.1} ${-width}M${width * 0.12} ${-width * 0.5}L${width * 0.2} ${-width * 1.08}M${width * 0.12} ${-width * 0.5}L${width * 0.46} ${-width * 0.86}" ` +
      `fill="none" stroke="${darken(color, 0.15)}" stroke-width="${width * 0.14}" stroke-linecap="round" stroke-linejoin="round"/>`,
  };
}
