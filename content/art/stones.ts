/*
 * Draws stone pieces as SVG that stands on y = 0, with negative y upwards. Sizes are known at
 * once, while gradients are made when `svg` runs, which must happen inside a `drawing`. Later
 * elements cover earlier ones, so cracks and joints come last.
 */
import { darken, lighten } from '../draw/colors';
import { horizontal, vertical } from '../draw/gradients';
import type { Drawn } from './scene';

/** A cut block with a light upper side. */
export function block(width: number, height: number, color = '#b9bccb'): Drawn {
  // The light cap overlaps the face and hides its rounded upper corners: at height 100, the face
  // begins at 85 and the cap reaches down to 67.
  const top = height * 0.3;
  return {
    width,
    height,
    svg: () =>
      `<rect x="${-width / 2}" y="${top * 0.5 - height}" width="${width}" height="${height - top * 0.5}" rx="5" fill="${horizontal(lighten(color, 0.12), darken(color, 0.16))}"/>` +
      `<rect x="${-width / 2}" y="${-height}" width="${width}" height="${top + 3}" rx="5" fill="${vertical(lighten(color, 0.6), lighten(color, 0.35))}"/>` +
      `<path d="M${width * 0.1} ${-height * 0.3}l${width * 0.12} ${height * 0.12}M${-width * 0.3} ${-height * 0.42}l${width * 0.1} ${-height * 0.06}" stroke="${darken(color, 0.35)}" stroke-width="2" stroke-linecap="round" opacity=".5"/>`,
  };
}

/** An open archway of stone. */
export function arch(width: number, height: number, color = '#b9bccb'): Drawn {
  const half = width / 2;
  const inner = half * 0.56;
  return {
    width,
    height,
    // Both arcs have their centre at `half - height`, so the height must be at least half the
    // width, or the arcs would start below the ground.
    svg: () => {
      // With y pointing down, negative angles lie on the upper half; -90 would be the crown.
      const joints = [-150, -125, -100, -80, -55, -30]
        .map((degrees) => {
          const turn = (degrees * Math.PI) / 180;
          const [x, y] = [Math.cos(turn), Math.sin(turn)];
          return `M${x * inner} ${half - height + y * inner}L${x * half} ${half - height + y * half}`;
        })
        .join('');
      return (
        `<path d="M${-half} 0V${half - height}a${half} ${half} 0 0 1 ${width} 0V0H${inner}V${half - height}a${inner} ${inner} 0 0 0 ${-2 * inner} 0V0Z" fill="${horizontal(lighten(color, 0.35), color, darken(color, 0.2))}"/>` +
        `<path d="${joints}M${-half} ${(half - height) * 0.5}h${half - inner}M${inner} ${(half - height) * 0.5}h${half - inner}" stroke="${darken(color, 0.35)}" stroke-width="2.4" opacity=".45"/>`
      );
    },
  };
}
