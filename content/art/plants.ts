/*
 * Builds the ground, leaves, stems and pots of a scene as SVG around (0, 0), with negative y
 * upwards. Each function works out its size at once but leaves the markup to `svg`. That delay
 * matters: gradients register through `define`, which throws unless a `drawing` is running.
 */
import { darken, lighten } from '../draw/colors';
import { radial, vertical } from '../draw/gradients';
import type { Drawn } from './scene';

/** Turned soil, the ground of crops. */
export function soil(width = 92, color = '#8d5c3c'): Drawn {
  const height = width * 0.3;
  return {
    width,
    height,
    svg: () =>
      `<path d="M${-width / 2} 0Q${-width * 0.42} ${-height} 0 ${-height}T${width / 2} 0Q${width * 0.3} ${height * 0.32} 0 ${height * 0.3}T${-width / 2} 0Z" fill="${vertical(lighten(color, 0.26), darken(color, 0.12))}"/>` +
      `<circle cx="${-width * 0.22}" cy="${-height * 0.35}" r="3" fill="${darken(color, 0.35)}"/><circle cx="${width * 0.18}" cy="${-height * 0.2}" r="3.6" fill="${darken(color, 0.3)}"/><circle cx="${width * 0.04}" cy="${-height * 0.62}" r="2.4" fill="${lighten(color, 0.4)}"/>`,
  };
}

/** A round crown of leaves. */
export function bush(width: number, color = '#57b847'): Drawn {
  const height = width * 0.82;
  // `x` and `r` are fractions of the width, `y` of the height. At width 100, the top puff reaches
  // 0.74 * 82 + 22 = 82.7, just above the stated 82.
  const puff = (x: number, y: number, r: number) =>
    `<circle cx="${x * width}" cy="${-y * height}" r="${r * width}" fill="${radial([lighten(color, 0.38), color, darken(color, 0.2)], { x: 0.38, y: 0.26, radius: 0.85 })}"/>`;
  return {
    width,
    height,
    svg: () =>
      puff(-0.28, 0.3, 0.23) +
      puff(0.28, 0.3, 0.23) +
      puff(-0.2, 0.62, 0.24) +
      puff(0.22, 0.6, 0.23) +
      puff(0, 0.74, 0.22) +
      puff(0, 0.34, 0.26),
  };
}

/** A stem that rises and bends; leaves sit on both sides. */
export function stem(height: number, { bend = 0, color = '#4fa63c', leaves = 2, thick = 7 } = {}): Drawn {
  return {
    width: 30 + Math.abs(bend) + leaves * 6,
    height,
    svg: () => {
      const leaf = (fraction: number, side: number) => {
        // Keeps the leaf close to the curved stem, whose sideways shift grows roughly with the
        // square of the height: with a bend of 20, a leaf at 0.8 moves 12.8.
        const x = bend * fraction * fraction;
        const size = 22;
        return `<path d="M0 0Q${size * 0.5} ${-size * 0.62} ${size * 1.2} ${-size * 0.2}Q${size * 0.6} ${size * 0.34} 0 0Z" transform="translate(${x} ${-height * fraction}) scale(${side} 1) rotate(-14)" fill="${vertical(lighten(color, 0.36), color)}"/>`;
      };
      // Spreads the leaves from 0.25 to 0.8 of the height, the first on the left; three sit at
      // 0.25, 0.525 and 0.8. `Math.max` prevents 0 / 0 for a single leaf.
      return (
        `<path d="M0 0Q0 ${-height * 0.6} ${bend} ${-height}" fill="none" stroke="${color}" stroke-width="${thick}" stroke-linecap="round"/>` +
        Array.from({ length: leaves }, (_, index) =>
          leaf(0.25 + (0.55 * index) / Math.max(1, leaves - 1), index % 2 ? 1 : -1),
        ).join('')
      );
    },
  };
}

/**
 * The rim is painted last to hide the body's upper edge: at width 100, it reaches down to 51.84
 * while the body starts at 57.6.
 */
export function pot(width: number, color: string): Drawn {
  const half = width / 2;
  const height = width * 0.72;
  return {
    width,
    height,
    svg: () =>
      `<path d="M${-half * 0.88} ${-height * 0.8}Q${-half * 0.84} 0 ${-half * 0.4} 0H${half * 0.4}Q${half * 0.84} 0 ${half * 0.88} ${-height * 0.8}Z" fill="${radial([lighten(color, 0.36), color, darken(color, 0.22)], { x: 0.3, y: 0.2, radius: 0.95 })}"/>` +
      `<rect x="${-half}" y="${-height}" width="${width}" height="${height * 0.28}" rx="${height * 0.12}" fill="${vertical(lighten(color, 0.44), color)}"/>`,
  };
}
