import type { Coordinate, Placement, Point } from '../../../engine';
import { styleTable } from '../../core/styles/styles';
import type { Scale9Kind } from '../sprites/getScale9Insets';
import type { ShadowOptions } from './ShadowView';

/** Size of a title's background relative to the text or frame, and the positions of the buttons beside it. */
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

/** Style of windows. Create variants with `overrideStyles`. */
export interface WindowStyle {
  /** The shadow over the scene; false for none. */
  shadow: ShadowOptions | false;
  maxTitleSize: { scale: number };
  /** Distance between the title and the close button. */
  titleCloseButtonMargin: number;
  CloseButton: {
    offsetX: number;
    offsetY: number;
    zOrder: number;
    /** Position on the screen instead of the frame's corner. */
    relativeToScene?: Placement;
  };
  HelpButton: { zOrder: number; x: Coordinate; y: Coordinate };
  /** `margin` is the distance between the content and the buttons. */
  BottomButton: { bottomPadding: number; margin: number; padding: Partial<Point> };
  /** Distances of the check box for sharing from what is below, and from the content. */
  ShareCheckBox: { offsetBottom: number; offsetTop: number };
  minWidth: number;
  minHeight: number;
  /** Offset of the content above the frame's middle. */
  contentOffset: number;
  /** The closing animation is only played with `force`. */
  windowShowUpAnimation: { name: string; force: boolean } | false;
  Background: {
    image: string;
    scale9: Scale9Kind;
    /** Distance between the frame and the edges of the screen. */
    paddingX: number;
    paddingY: number;
    opacity?: number;
    inner?: Placement & { padding: Point };
  };
  Title?: { offset: number; offsetX?: number; offsetY?: number; zIndex: number; bg?: TitleBackgroundStyle };
  /** Distance between the frame's edges and the content. */
  Border: Point;
  closeAnimation: { duration: number };
  /** Milliseconds after opening and closing in which touches do nothing: enough for the second tap of a double tap. */
  touchPauseTime: number;
  checkFitThreshold: number;
  noBackground?: boolean | { keepSize: boolean };
  closeButton?: boolean;
  bandButton?: boolean;
  regularCloseButton?: boolean;
  noWindowScale?: boolean;
  bgOffset?: Point;
  /** Decorations without a season. */
  decors?: Record<string, boolean>;
}

export const windowStyle = styleTable<WindowStyle>('Window', {
  shadow: true,
  maxTitleSize: { scale: 0.77 },
  titleCloseButtonMargin: 46,
  CloseButton: { offsetX: 20, offsetY: 20, zOrder: 1 },
  HelpButton: { zOrder: 1, x: { align: 'left', dx: 70 }, y: { align: 'top', dy: -45 } },
  BottomButton: { bottomPadding: 50, margin: 50, padding: { x: 30 } },
  ShareCheckBox: { offsetBottom: 15, offsetTop: -20 },
  minWidth: 240,
  minHeight: 200,
  contentOffset: 16,
  windowShowUpAnimation: { name: 'default', force: false },
  Background: { image: '@windows#frame#window_bg_png', scale9: 0, paddingX: 15, paddingY: 40 },
  Title: { offset: 70, zIndex: 2 },
  Border: { x: 75, y: 150 },
  closeAnimation: { duration: 200 },
  touchPauseTime: 300,
  checkFitThreshold: 10,
});
