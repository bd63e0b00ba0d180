import type { Coordinate, Placement, Point } from '../../../engine';
import { styleTable } from '../../core/styles/styles';
import type { Scale9Kind } from '../sprites/getScale9Insets';
import type { ShadowOptions } from './ShadowView';

/** How a title's background follows the window or the text, and where the buttons beside it go. */
export interface TitleFit {
  width: number;
  height?: number;
  offset?: Point;
  closeButtonOffset?: Point;
  helpButtonOffset?: Point;
}

export interface TitleBackgroundStyle extends Placement {
  image: string;
  scale9?: Scale9Kind | false;
  zIndex: number;
  adjustToWindow?: TitleFit;
  adjustToText?: TitleFit;
  minWidth?: number;
  maxWidth?: number;
}

/** The look of windows. One that differs passes a table of its own, made from this one with `extendStyles`. */
export interface WindowStyle {
  /** Falls on the scene behind the window; false for none. */
  shadow: ShadowOptions | false;
  maxTitleSize: { scale: number };
  /** Between the title and the cross beside it. */
  titleCloseButtonMargin: number;
  CloseButton: {
    offsetX: number;
    offsetY: number;
    zOrder: number;
    /** A place on the screen instead of the frame's corner. */
    relativeToScene?: Placement;
  };
  HelpButton: { zOrder: number; x: Coordinate; y: Coordinate };
  BottomButton: { bottomPadding: number; padding: Partial<Point> };
  minWidth: number;
  minHeight: number;
  /** How far the content stands above the frame's middle. */
  contentOffset: number;
  /** Closing is shown only with `force`. */
  windowShowUpAnimation: { name: string; force: boolean } | false;
  Background: {
    image: string;
    scale9: Scale9Kind;
    /** Kept free between the frame and the edges of the screen. */
    paddingX: number;
    paddingY: number;
    opacity?: number;
    inner?: Placement & { padding: Point };
  };
  Title?: { offset: number; offsetX?: number; offsetY?: number; zIndex: number; bg?: TitleBackgroundStyle };
  /** Between the frame's edges and the content. */
  Border: Point;
  closeAnimation: { duration: number };
  checkFitThreshold: number;
  noBackground?: boolean | { keepSize: boolean };
  closeButton?: boolean;
  bandButton?: boolean;
  regularCloseButton?: boolean;
  noWindowScale?: boolean;
  bgOffset?: Point;
  /** What hangs on it when no season says otherwise. */
  decors?: Record<string, boolean>;
}

export const windowStyle = styleTable<WindowStyle>('Window', {
  shadow: true,
  maxTitleSize: { scale: 0.77 },
  titleCloseButtonMargin: 46,
  CloseButton: { offsetX: 20, offsetY: 20, zOrder: 1 },
  HelpButton: { zOrder: 1, x: { align: 'left', dx: 70 }, y: { align: 'top', dy: -45 } },
  BottomButton: { bottomPadding: 50, padding: { x: 30 } },
  minWidth: 240,
  minHeight: 200,
  contentOffset: 16,
  windowShowUpAnimation: { name: 'default', force: false },
  Background: { image: '@windows#frame#window_bg_png', scale9: 0, paddingX: 15, paddingY: 40 },
  Title: { offset: 70, zIndex: 2 },
  Border: { x: 75, y: 150 },
  closeAnimation: { duration: 200 },
  checkFitThreshold: 10,
});
