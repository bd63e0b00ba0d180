import type { Node, Point } from '../../../engine';
import type { Level } from '../../levels/episodes/Level';
import type { BottomButtonOptions } from './BottomButton';
import type { TitleOptions } from './WindowTitle';
import type { WindowShare } from './windowShare';
import type { WindowStyle } from './windowStyle';

/** Options of a window's frame. */
export interface WindowOptions {
  /** Style of the window; `windowStyle` by default. */
  styles?: WindowStyle;
  /** Name in the statistics; the title by default. */
  name?: string;
  title?: TitleOptions;
  /** Without content there is no frame, title or button. A function is called again for every new screen mode. */
  content?: Node | (() => Node);
  /** The first button of the bottom row, and further finished buttons. The frame grows by the room that they need. */
  button?: BottomButtonOptions;
  buttons?: (Node | undefined)[];
  /** Adds a check box for sharing, on platforms where the player can. */
  share?: WindowShare | false;
  /** Played when the window opens; the usual sound by default. */
  sound?: string | false;
  onClose?: () => void;
  closeButton?: boolean;
  /** Delay in seconds. */
  closeButtonDelay?: number;
  /** True to show a cross where a band is the default. */
  regularCloseButton?: boolean;
  closeByBackButton?: boolean;
  notCloseByTouchInShadow?: boolean;
  /** Called by a help button, which is created for it. */
  help?: () => void;
  noBackground?: boolean | { keepSize: boolean };
  windowBg?: string;
  /** The level that the window belongs to. Hard levels keep their background during a season. */
  level?: Level;
  noTitleBg?: boolean;
  /** An image over the content. */
  foreground?: string;
  /** True to omit the frame's inner margins. */
  adjustToContent?: boolean;
  extraWidth?: number;
  extraHeight?: number;
  contentOffsetX?: number;
  contentOffsetY?: number;
  minWidth?: number;
  minHeight?: number;
  bgOffset?: Point;
}
