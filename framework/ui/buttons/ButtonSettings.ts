import type { Alignment, Node, Point } from '../../../engine';
import type { FontStyle } from '../../core/styles/FontStyle';
import type { Padding } from '../layout/wrapWithPadding';
import type { ClickOptions } from '../pointer/onClick';
import type { Scale9Kind } from '../sprites/getScale9Insets';
import type { TextValue } from '../text/generateOnlyText';
import type { ButtonAnimations, ButtonImages } from './ButtonLook';

export interface ButtonSettings extends ButtonImages, ButtonAnimations, ClickOptions {
  /** Each defaults to the size of the picture. */
  width?: number;
  height?: number;
  /** Fills `width`, `height` and `padding` where they aren't given. */
  styles?: { width?: number; height?: number; padding?: Padding };
  /** A set of pictures, most often one of `Button.Images`. */
  button_images?: ButtonImages;
  scale9Rect?: Scale9Kind;
  mirrorX?: boolean;
  noBg?: boolean;
  /** An animation file in place of the pictures. */
  spine?: string;
  skin?: string;
  text?: TextValue;
  font?: FontStyle;
  /** Keeps a caption off the sides (`x`, `y`), or defines the box that `content` fills. */
  padding?: Padding;
  /** The widest that a caption may make the button. */
  maxWidth?: number;
  content?: Node;
  /** Shown in place of the content while the button isn't active. */
  contentOff?: Node;
  contentOffset?: Point;
  contentPadding?: number;
  contentPaddingY?: number;
  /** False keeps the content at its own size. */
  fitTo?: boolean;
  disabled?: boolean;
  onClicked?: () => void;
  click_effect?: string;
  onMouseOver?: () => void;
  onMouseOut?: () => void;
  /** Shows the attention mark. */
  mark?: boolean;
  /** Turns in place of the button while it loads. */
  loadingImg?: string;
  hint?: string;
  hintPosition?: { x: Alignment; y: Alignment };
}
