/*
 * Draws treasure containers, a chest in three degrees of finery and a tied sack, standing on (0,
 * 0) with y negative upwards. All measures derive from the width, so a drawing scales as a whole
 * except for some fixed strokes and insets. chest lays its parts over each other in order: box and
 * lid, then the surface from texture, then the metal, and the lock last.
 */
import { darken, lighten } from '../draw/colors';
import { horizontal, radial, vertical } from '../draw/gradients';
import type { Drawn } from './scene';

/**
 * body and band are the base colours; the lighter and darker tones of wood and metal are derived
 * from them.
 */
export interface ChestStyle {
  body: string;
  band: string;
  /** Material of the body. */
  grain: 'planks' | 'stones' | 'canes' | 'leather' | 'facets' | 'woven';
}

/** A closed chest with a domed lid; finer ones have more bands, corners and feet. */
export function chest(width: number, { body, band, grain }: ChestStyle, finery: 1 | 2 | 3): Drawn {
  // Width 100 gives a box of 40 and a lid of 36, so the chest is 76 high and the seam lies at -40.
  const half = width / 2;
  const box = width * 0.4;
  const lid = width * 0.36;
  return {
    width,
    height: box + lid,
    svg: () => {
      const metal = vertical(lighten(band, 0.45), band, darken(band, 0.3));
      const lower = `M${-half * 0.94} 0Q${-half} 0 ${-half} -5V${-box}H${half}V-5Q${half} 0 ${half * 0.94} 0Z`;
      // The lid's sides rise straight for 35% of its height, then curve in to a flat top as wide
      // as 60% of the chest.
      const upper = `M${-half} ${-box}V${-box - lid * 0.35}Q${-half} ${-box - lid} ${-half * 0.6} ${-box - lid}H${half * 0.6}Q${half} ${-box - lid} ${half} ${-box - lid * 0.35}V${-box}Z`;
      // x is the strap's middle at the ground. Towards the top it moves in to 0.9 * x and narrows,
      // following the curve of the lid.
      const strap = (x: number, wide: number) =>
        `<path d="M${x - wide / 2} 0V${-box - lid * 0.5}Q${x - wide / 2} ${-box - lid} ${x * 0.9} ${-box - lid}h${wide * 0.6}Q${x + wide / 2} ${-box - lid} ${x + wide / 2} ${-box - lid * 0.5}V0Z" fill="${metal}"/>`;
      // Finery 1 has no straps. At width 100 they stand at -31 and 31 for finery 2 and at -35 and
      // 35 for finery 3, which also gets corners and a top edge below.
      const straps = { 1: [], 2: [-half * 0.62, half * 0.62], 3: [-half * 0.7, half * 0.7] }[finery];
      return (
        `<path d="${lower}" fill="${horizontal(lighten(body, 0.18), body, darken(body, 0.26))}"/>` +
        `<path d="${upper}" fill="${vertical(lighten(body, 0.36), body)}"/>` +
        texture(grain, half, box, lid, body) +
        straps.map((x) => strap(x, width * 0.12)).join('') +
        `<rect x="${-half - 2}" y="${-box - width * 0.05}" width="${width + 4}" height="${width * 0.085}" rx="3" fill="${metal}"/>` +
        (finery === 3
          ? `<path d="M${-half} 0v-14l12 14ZM${half} 0v-14l-12 14Z" fill="${metal}"/>` +
            `<path d="M${-half * 0.6} ${-box - lid}H${half * 0.6}" stroke="${metal}" stroke-width="6" stroke-linecap="round"/>`
          : '') +
        lock(width * (0.09 + finery * 0.012), -box * 0.98, band)
      );
    },
  };
}

/**
 * size is half the width of the plate, and y lies near the seam so that the lock bridges box and
 * lid. The minus signs in the keyhole path are plain text before the numbers, so size must be
 * positive: a negative one would produce a double minus.
 */
function lock(size: number, y: number, band: string): string {
  return (
    `<rect x="${-size}" y="${y - size * 0.9}" width="${2 * size}" height="${size * 2.2}" rx="${size * 0.4}" fill="${radial([lighten(band, 0.6), band], { y: 0.3, radius: 0.8 })}" stroke="${darken(band, 0.3)}" stroke-width="2"/>` +
    `<path d="M0 ${y}m-${size * 0.26} 0a${size * 0.26} ${size * 0.26} 0 1 1 ${size * 0.52} 0l-${size * 0.1} ${size * 0.7}h-${size * 0.32}Z" fill="${darken(band, 0.65)}"/>`
  );
}

function texture(grain: ChestStyle['grain'], half: number, box: number, lid: number, color: string): string {
  const dark = darken(color, 0.42);
  const lines = (path: string, opacity = 0.4, stroke = dark, thick = 2.2) =>
    `<path d="${path}" fill="none" stroke="${stroke}" stroke-width="${thick}" stroke-linecap="round" opacity="${opacity}"/>`;
  // Places across the front as fractions of half, evenly spaced and mirrored around the middle.
  const spread = [-0.75, -0.45, -0.15, 0.15, 0.45, 0.75];
  switch (grain) {
    case 'planks':
      return lines(
        `M${5 - half} ${-box * 0.5}H${half - 5}M${5 - half} ${-box - lid * 0.34}H${half - 5}M${12 - half} ${-box - lid * 0.68}H${half - 12}`,
      );
    case 'stones':
      return lines(
        `M${4 - half} ${-box * 0.5}H${half - 4}M${-half * 0.4} -2v${-box * 0.45}M${half * 0.35} -2v${-box * 0.45}M0 ${-box * 0.55}v${-box * 0.4}M${5 - half} ${-box - lid * 0.5}H${half - 5}M${-half * 0.2} ${-box - 5}v${-lid * 0.4}M${half * 0.3} ${-box - lid * 0.55}v${-lid * 0.4}`,
      );
    // Box and lid get separate strokes, which leaves a gap at the seam. The knots alternate
    // between 30% and 65% of the box's height.
    case 'canes':
      return (
        lines(spread.map((x) => `M${half * x} -3V${-box}M${half * x} ${-box - 4}V${5 - box - lid}`).join('')) +
        lines(
          spread.map((x, i) => `M${half * x + 3} ${-box * (i % 2 ? 0.3 : 0.65)}h7`).join(''),
          0.7,
          lighten(color, 0.5),
        )
      );
    // The middle row is moved 6 units to the right, so the loops of neighbouring rows do not line
    // up.
    case 'woven':
      return [0.25, 0.5, 0.75]
        .map((fraction, row) =>
          lines(spread.map((x) => `M${half * (x - 0.1) + (row % 2) * 6} ${-box * fraction}q5 4 10 0`).join(''), 0.5),
        )
        .join('');
    case 'leather':
      return `<path d="M${5 - half} -5H${half - 5}M${5 - half} ${6 - box}H${half - 5}" stroke="${lighten(color, 0.5)}" stroke-width="2" stroke-dasharray="5 5" opacity=".7"/>`;
    // Two slanted glints, one on the box and one on the lid, in see-through white so that they
    // suit any body colour.
    case 'facets':
      return `<path d="M${-half * 0.7} 0L${-half * 0.2} ${-box}H${half * 0.1}L${-half * 0.35} 0ZM${-half * 0.5} ${-box - 3}L${-half * 0.1} ${-box - lid + 2}H${half * 0.2}L${-half * 0.1} ${-box - 3}Z" fill="#fff" opacity=".32"/>`;
  }
}

/** A full sack, tied at the neck. */
export function sack(width: number, color = '#d9a668', tie = '#c8483e'): Drawn {
  const half = width / 2;
  const height = width * 1.06;
  return {
    width,
    height,
    // The gathered top comes first and the full body over it. Both meet at 80% of the height, and
    // the tie, drawn last from 76% to 85%, covers that joint.
    svg: () =>
      `<path d="M${-half * 0.34} ${-height * 0.8}Q${-half * 0.7} ${-height * 1.02} ${-half * 0.3} ${-height}Q0 ${-height * 0.93} ${half * 0.3} ${-height}Q${half * 0.7} ${-height * 1.02} ${half * 0.34} ${-height * 0.8}Z" fill="${vertical(lighten(color, 0.4), color)}"/>` +
      `<path d="M${-half * 0.3} ${-height * 0.8}Q${-half * 1.08} ${-height * 0.56} ${-half} ${-height * 0.2}Q${-half * 0.92} 0 0 0Q${half * 0.92} 0 ${half} ${-height * 0.2}Q${half * 1.08} ${-height * 0.56} ${half * 0.3} ${-height * 0.8}Z" fill="${radial([lighten(color, 0.38), color, darken(color, 0.24)], { x: 0.34, y: 0.3, radius: 0.8 })}"/>` +
      `<path d="M${-half * 0.52} ${-height * 0.14}q${-half * 0.22} ${-height * 0.2} ${half * 0.1} ${-height * 0.42}M${half * 0.5} ${-height * 0.12}q${half * 0.2} ${-height * 0.2} ${-half * 0.12} ${-height * 0.4}" fill="none" stroke="${darken(color, 0.35)}" stroke-width="2.4" stroke-linecap="round" opacity=".4"/>` +
      `<rect x="${-half * 0.4}" y="${-height * 0.85}" width="${half * 0.8}" height="${height * 0.09}" rx="4" fill="${vertical(lighten(tie, 0.25), tie)}"/>`,
  };
}
