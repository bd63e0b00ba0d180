import type { Alignment, Node, Point } from '../../../engine';
import type { FontStyle } from '../../core/styles/FontStyle';
import type { Padding } from '../layout/wrapWithPadding';
import type { ClickOptions } from '../pointer/onClick';
import type { Scale9Kind } from '../sprites/getScale9Insets';
import type { TextValue } from '../text/generateOnlyText';
import type { ButtonAnimations, ButtonImages, ButtonImagesName } from './ButtonLook';

/** Settings of a button in a style table: sizes and data, with images and font by name. */
export interface ButtonStyle
  extends ButtonImages,
    ButtonAnimations,
    Pick<
      ButtonSettings,
      | 'width'
      | 'height'
      | 'padding'
      | 'maxWidth'
      | 'scale9Rect'
      | 'mirrorX'
      | 'spine'
      | 'skin'
      | 'contentOffset'
      | 'contentPadding'
      | 'contentPaddingY'
      | 'click_effect'
    > {
  /** Name in `Button.Images`. */
  images?: ButtonImagesName;
  /** Name in `FONTS`. */
  font?: string;
}

export interface ButtonSettings extends ButtonImages, ButtonAnimations, ClickOptions {
  /** Default: the size of the image. */
  width?: number;
  height?: number;
  /** Values of a style table, for settings that the code leaves out. */
  styles?: ButtonStyle;
  /** A set of images, usually from `Button.Images`. */
  button_images?: ButtonImages;
  scale9Rect?: Scale9Kind;
  mirrorX?: boolean;
  noBg?: boolean;
  /** An animation file in place of the images. */
  spine?: string;
  skin?: string;
  text?: TextValue;
  font?: FontStyle;
  /** Distance of a caption from the sides (`x`, `y`), or the box that `content` fills. */
  padding?: Padding;
  /** Largest width that a caption may give the button. */
  maxWidth?: number;
  content?: Node;
  /** Replaces the content while the button isn't active. */
  contentOff?: Node;
  contentOffset?: Point;
  contentPadding?: number;
  contentPaddingY?: number;
  /** False keeps the content's own size. */
  fitTo?: boolean;
  disabled?: boolean;
  /**
   * True for a button that takes a price, or that appears where the player has just tapped. It ignores its first
   * moments on the screen: a double tap must not press what the player hasn't read.
   */
  needsReading?: boolean;
  onClicked?: () => void;
  click_effect?: string;
  onMouseOver?: () => void;
  onMouseOut?: () => void;
  /** Shows the attention mark. */
  mark?: boolean;
  /** Image of the spinner during `setLoadingState`. */
  loadingImg?: string;
  hint?: string;
  hintPosition?: { x: Alignment; y: Alignment };
}
