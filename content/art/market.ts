/*
 * Draws a market stall and a pile of coins, centred on x = 0 and standing on y = 0 with y negative
 * upwards. Both are built by repeating one element, a fold of cloth or a coin, whose index gives
 * its place. Later markup covers earlier, which sets the order of the layers.
 */
import { darken, lighten } from '../draw/colors';
import { horizontal, vertical } from '../draw/gradients';
import type { Drawn } from './scene';

/** A market stall: a striped awning over a counter. The scene adds the goods. */
export function stall(width: number, stripe: string, wood = '#d79a5b'): Drawn {
  const half = width / 2;
  const height = width * 0.92;
  const counter = width * 0.3;
  const awning = width * 0.3;
  return {
    width: width + 10,
    height,
    svg: () => {
      // An odd number, so both outer folds have the stripe colour.
      const folds = 7;
      const step = (width + 10) / folds;
      const cloth = Array.from({ length: folds }, (_, fold) => {
        const x = -half - 5 + step * fold;
        // The cloth is narrower at the top. At width 100 the upper edge runs from -39 to 39 and
        // the lower one from -55 to 55, so folds fan out.
        const top = -half * 0.78 + ((width * 0.78) / folds) * fold;
        const paint = fold % 2 ? vertical('#ffffff', '#f3e6d3') : vertical(lighten(stripe, 0.25), stripe);
        return `<path d="M${top} ${-height}h${(width * 0.78) / folds}L${x + step} ${awning - height}a${step / 2} ${step / 2} 0 0 1 ${-step} 0Z" fill="${paint}"/>`;
      }).join('');
      // Back wall and posts come first, then the counter with its board, and the cloth last, over
      // the upper ends of the posts.
      return (
        `<rect x="${-half * 0.9}" y="${awning - height}" width="${width * 0.9}" height="${height - awning - 4}" fill="${vertical('#6b3d35', '#a8694a')}"/>` +
        `<path d="M${-half * 0.92} 0V${6 - height}M${half * 0.92} 0V${6 - height}" stroke="${darken(wood, 0.18)}" stroke-width="8" stroke-linecap="round"/>` +
        `<rect x="${-half}" y="${-counter}" width="${width}" height="${counter}" rx="5" fill="${horizontal(lighten(wood, 0.22), wood, darken(wood, 0.16))}"/>` +
        `<path d="M${-half * 0.5} -3v${6 - counter}M0 -3v${6 - counter}M${half * 0.5} -3v${6 - counter}" stroke="${darken(wood, 0.4)}" stroke-width="2.2" opacity=".4"/>` +
        `<rect x="${-half - 4}" y="${-counter - 5}" width="${width + 8}" height="9" rx="4.5" fill="${vertical(lighten(wood, 0.5), wood)}"/>` +
        cloth
      );
    },
  };
}

/** A neat pile of coins; `gold` is their colour. */
export function coins(count: number, width = 44, gold = '#ffc93c'): Drawn {
  const thick = width * 0.2;
  // The extra 0.32 * width is the full depth of a coin's ellipse: five coins of width 44 are 44 +
  // 14.08 high.
  return {
    width,
    height: thick * count + width * 0.32,
    svg: () =>
      Array.from({ length: count }, (_, coin) => {
        // Raised by half the ellipse's depth, so the front edge of the lowest coin touches the
        // ground.
        const y = -thick * coin - width * 0.16;
        // Shifts the coins by -2, 0, 2, -1, 1 and then repeats. The pile looks uneven yet comes
        // out the same on every call.
        const x = ((coin * 7) % 5) - 2;
        return (
          `<path d="M${x - width / 2} ${y - thick}V${y}a${width / 2} ${width * 0.16} 0 0 0 ${width} 0V${y - thick}Z" fill="${horizontal(lighten(gold, 0.35), gold, darken(gold, 0.3))}"/>` +
          `<ellipse cx="${x}" cy="${y - thick}" rx="${width / 2}" ry="${width * 0.16}" fill="${lighten(gold, 0.4)}"/>` +
          `<ellipse cx="${x}" cy="${y - thick}" rx="${width * 0.36}" ry="${width * 0.1}" fill="none" stroke="${darken(gold, 0.16)}" stroke-width="2"/>`
        );
      }).join(''),
  };
}
