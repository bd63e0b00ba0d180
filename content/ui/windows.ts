/*
 * Draws the parts that windows are assembled from: panel, frame, title ribbon, cards, list
 * separator and close button. The panel and the separate frame repeat the same insets, radii and
 * colours, so that the frame can lie over content and still match the panel beneath. A change to
 * one of them has to be made to the other as well. The finished pictures are split between two
 * bundles at the end.
 */
import { darken } from '../draw/colors';
import { vertical } from '../draw/gradients';
import { palette } from '../draw/palette';
import { inset, rounded } from '../draw/plates';
import type { BundleSource, Picture } from '../source';
import { buttonColours, roundButton, sign } from './controls';
import { attention } from './marks';

/**
 * Width of the golden frame at the top and the sides; the bottom adds 8 to it.
 */
const FRAME = 17;
/**
 * Width of the line between frame and panel. Together with the frame, the panel starts 22 units
 * from the top and sides and 30 from the bottom.
 */
const LINE = 5;

/** Background of all windows: a cream panel in a golden frame with a thicker lower edge. */
const background: Picture = {
  key: 'window_bg_png',
  width: 216,
  height: 216,
  svg: () => {
    const box = { x: 0, y: 0, width: 216, height: 216 };
    // The paper covers y from 22 to 186. Its gradient starts 4 units lower and is 4 units shorter,
    // so it ends at 186 too and leaves a white gloss along the top.
    const paper = inset(box, FRAME + LINE, FRAME + LINE + 8);
    return (
      rounded(box, 60, darken(palette.frame[1], 0.35)) +
      rounded(inset(box, 0, 7), 60, vertical(palette.frame[0], palette.frame[1])) +
      rounded(inset(box, 4, 13), 56, vertical('#fff0bf', palette.frame[0], '#d9a04e')) +
      rounded(inset(box, FRAME, FRAME + 8), 46, palette.line) +
      rounded(paper, 41, vertical('#ffffff', palette.panel[0])) +
      rounded({ ...paper, y: paper.y + 4, height: paper.height - 4 }, 41, vertical(...palette.panel))
    );
  },
};

/** The frame without the panel, drawn above content that reaches the window's edge. */
const foreground: Picture = {
  key: 'window_foreground_png',
  width: 216,
  height: 216,
  svg: () => {
    // Traces a rounded rectangle clockwise from the end of its top left corner. `foot` is the gap
    // at the bottom and equals the other gaps if left out. For the hole, `ring(22, 41, 30)` has
    // its right side at 194 and its bottom at 186, exactly the outline of the background's paper.
    const ring = (gap: number, radius: number, foot = gap) => {
      const [right, bottom] = [216 - gap, 216 - foot];
      const corner = (x: number, y: number) => `A${radius} ${radius} 0 0 1 ${x} ${y}`;
      return (
        `M${gap + radius} ${gap}H${right - radius}${corner(right, gap + radius)}V${bottom - radius}` +
        `${corner(right - radius, bottom)}H${gap + radius}${corner(gap, bottom - radius)}V${gap + radius}${corner(gap + radius, gap)}Z`
      );
    };
    // Both outlines run in the same direction, so the default fill rule would paint the hole too.
    // The even-odd rule leaves it open.
    const band = (outer: string, inner: string, paint: string) =>
      `<path fill-rule="evenodd" d="${outer}${inner}" fill="${paint}"/>`;
    // All bands share this hole and differ only in their outer outline, so each later band covers
    // the inner part of the earlier ones.
    const hole = ring(FRAME + LINE, 41, FRAME + LINE + 8);
    return (
      band(ring(0, 60), hole, darken(palette.frame[1], 0.35)) +
      band(ring(0, 60, 7), hole, vertical(palette.frame[0], palette.frame[1])) +
      band(ring(4, 56, 13), hole, vertical('#fff0bf', palette.frame[0], '#d9a04e')) +
      band(ring(FRAME, 46, FRAME + 8), hole, palette.line)
    );
  },
};

/** The title ribbon at the top of a window. Only its middle stretches. */
const ribbon: Picture = {
  key: 'window_title_background',
  width: 480,
  height: 138,
  svg: () => {
    const [dark, deep] = [darken(palette.ribbon[1], 0.12), palette.ribbonEdge];
    // Drawn for the left end. The second call mirrors it with x → 480 - x, so the tail from 4 to
    // 72 lands on 408 to 476. The small dark triangle is the fold that shows below the band.
    const tail = (flip: string) =>
      `<g transform="${flip}"><path d="M4 30H72V132H4L26 82Z" fill="${vertical(darken(palette.ribbon[0], 0.25), dark)}" stroke="${deep}" stroke-width="5" stroke-linejoin="round"/>` +
      `<path d="M30 116L72 132V116Z" fill="${darken(deep, 0.35)}"/></g>`;
    // Painted after the tails to hide their inner ends. It is centred on 240, which the mirrored
    // tail relies on.
    const band = { x: 26, y: 3, width: 428, height: 114 };
    return (
      tail('') +
      tail('translate(480 0) scale(-1 1)') +
      rounded(band, 30, deep) +
      rounded(inset(band, 5, 10), 26, '#ff9daa') +
      rounded({ ...inset(band, 5, 10), y: band.y + 9, height: 95 }, 26, vertical(...palette.ribbon)) +
      rounded(
        { x: 46, y: 17, width: 388, height: 30 },
        15,
        vertical({ color: '#fff', opacity: 0.3 }, { color: '#fff', opacity: 0.05 }),
      )
    );
  },
};

/** A light row or card on a window. */
const inner: Picture = {
  key: 'window_inner_bg_png',
  width: 120,
  height: 120,
  svg: () => paperCard({ x: 0, y: 0, width: 120, height: 120 }, 32),
};

/** A light panel with a soft lower edge. */
export function paperCard(box: { x: number; y: number; width: number; height: number }, radius: number): string {
  // White and paper both end 5 units above the box's bottom, where the brown edge shows; the paper
  // starts 3 units lower, which leaves a white line on top.
  return (
    rounded(box, radius, '#d9b981') +
    rounded(inset(box, 0, 5), radius, '#ffffff') +
    rounded({ ...box, y: box.y + 3, height: box.height - 8 }, radius, vertical(...palette.paper))
  );
}

/** Separator between the rows of a narrow list. */
const dots = () =>
  '<path d="M6 4H134" stroke="#b98a4c" stroke-width="5" stroke-linecap="round" stroke-dasharray="0 12.8"/>';

/**
 * Centred on (50, 50), like the round button it is drawn on.
 */
const cross = 'M36 36L64 64M64 36L36 64';
const close = (key: string, pressed: boolean): Picture => ({
  key,
  width: 100,
  height: 100,
  svg: () => roundButton(50, 50, 98, buttonColours.red, sign(cross, 13, { shade: '#8c1f24', drop: 0.28 }), pressed),
});

export const windowPictures: BundleSource[] = [
  {
    bundle: 'windows',
    pictures: [
      background,
      foreground,
      ribbon,
      { key: 'lottery_items_dots_png', width: 140, height: 8, svg: dots },
      { key: 'tab_attention', width: 64, height: 64, svg: () => attention(32, 32, 62) },
    ],
  },
  {
    bundle: 'main',
    pictures: [inner, close('window_close_png', false), close('window_close_on_png', true)],
  },
];
