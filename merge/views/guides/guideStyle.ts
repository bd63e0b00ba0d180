import type { Placement, Point, Size } from '../../../engine';
import { addFonts } from '../../../framework/core/styles/addFonts';
import { styleTable } from '../../../framework/core/styles/styles';
import type { Padding } from '../../../framework/ui/layout/wrapWithPadding';
import { fonts } from '../../styles/fonts';

addFonts({
  GUIDE_NUMBER: { ...fonts.LIGHT_TEXT, size: 70 },
  GUIDE_TEXT: { ...fonts.LIGHT_TEXT, lineHeight: 50 },
});

/** Positions on a card are relative to its middle. */
interface Shape {
  /** Size of the cards, without and with a description above them. */
  card: Size;
  lowCard: Size;
  /** Offsets from one card to the next, without and with a description above them. */
  step: Point;
  lowStep: Point;
  arrow: { upper: Point; lower: Point; rotation: number };
  scene: Point & { scale: number };
  /** Place of the number with the text below it, and size of the text. */
  text: Point & Size & { anchorY: number };
  padding: Padding;
}

const landscape: Shape = {
  card: { width: 520, height: 800 },
  lowCard: { width: 520, height: 730 },
  step: { x: 550, y: 0 },
  lowStep: { x: 550, y: 0 },
  arrow: { upper: { x: 0, y: 180 }, lower: { x: 0, y: -120 }, rotation: 0 },
  scene: { x: 0, y: 125, scale: 1.05 },
  // The numbers of the three cards stand in one line.
  text: { x: 0, y: -125, width: 470, height: 150, anchorY: 1 },
  padding: { x: 60, top: 300, bottom: 40 },
};

/** In portrait the cards are stacked, each with its text beside the illustration. */
const portrait: Shape = {
  card: { width: 860, height: 400 },
  lowCard: { width: 860, height: 350 },
  step: { x: 0, y: -425 },
  lowStep: { x: 0, y: -375 },
  arrow: { upper: { x: 330, y: 0 }, lower: { x: -330, y: 0 }, rotation: 90 },
  scene: { x: -200, y: 0, scale: 0.8 },
  text: { x: 190, y: 0, width: 360, height: 200, anchorY: 0.5 },
  padding: { x: 10, top: 240, bottom: 0 },
};

export const guideStyle = styleTable('GuideWindow', {
  shapes: [portrait, landscape, landscape] as [Shape, Shape, Shape],
  description: { x: 40, y: 30 },
  title: { y: { align: 'top' as const, anchor: 'center' as const, dy: -136 }, width: 430, height: 104, rise: 23 },
  crown: {
    x: { align: 'center' as const, dx: -6 },
    y: { align: 'top' as const, dy: 100 },
    scale: 1.3,
  } satisfies Placement & { scale: number },
});
