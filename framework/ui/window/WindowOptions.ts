import type { Node, Point } from '../../../engine';
import type { BottomButtonOptions } from './BottomButton';
import type { TitleOptions } from './WindowTitle';
import type { WindowStyle } from './windowStyle';

/** What a concrete window says of its frame. Everything is optional. */
export interface WindowOptions {
  /** The window's own look; the common one by default. */
  styles?: WindowStyle;
  /** Names the screen; the title by default. */
  name?: string;
  title?: TitleOptions;
  /** Without it there is no frame, no title and no button. What is given as a function fits its screen: a turned one gets it anew. */
  content?: Node | (() => Node);
  /** The first button of the bottom row, and more buttons that are ready. */
  button?: BottomButtonOptions;
  buttons?: (Node | undefined)[];
  onClose?: () => void;
  closeButton?: boolean;
  /** Seconds. */
  closeButtonDelay?: number;
  /** A cross also where a band would hang. */
  regularCloseButton?: boolean;
  closeByBackButton?: boolean;
  notCloseByTouchInShadow?: boolean;
  /** Makes a button with a question mark. */
  help?: () => void;
  noBackground?: boolean | { keepSize: boolean };
  windowBg?: string;
  noTitleBg?: boolean;
  /** A picture over the content. */
  foreground?: string;
  /** The frame ends where the content does. */
  adjustToContent?: boolean;
  extraWidth?: number;
  extraHeight?: number;
  contentOffsetX?: number;
  contentOffsetY?: number;
  minWidth?: number;
  minHeight?: number;
  bgOffset?: Point;
}
