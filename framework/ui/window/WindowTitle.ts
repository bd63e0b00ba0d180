import type { NineSlice, Node, Sprite } from '../../../engine';
import type { MessageParameters } from '../../core/Messages';
import { noop } from '../../core/noop';
import { FONTS } from '../../core/styles/FONTS';
import type { FontStyle } from '../../core/styles/FontStyle';
import { quarvel } from '../../quarvel';
import { createSprite } from '../sprites/createSprite';
import { generateOnlyText } from '../text/generateOnlyText';
import type { LabelTTF } from '../text/LabelTTF';
import type { TitleBackgroundStyle, TitleFit, WindowStyle } from './windowStyle';

export type TitleOptions = string | { text: string; font?: FontStyle; toReplace?: MessageParameters };

interface Neighbours {
  /** The close button, if it is beside the title. */
  closeButton?: Node;
  helpButton?: Node;
}

/** The title of a window, with an optional ribbon whose size follows the text or the frame. */
export class WindowTitle {
  readonly label: LabelTTF;
  readonly background?: Sprite | NineSlice;
  /** Called when the ribbon has got a new size. */
  onUpdate = noop;

  constructor(
    private readonly frame: Node,
    private readonly styles: WindowStyle,
    private readonly neighbours: Neighbours,
    title: TitleOptions,
    { noTitleBg = false } = {},
  ) {
    const { text, font = FONTS.WINDOW_TITLE_TEXT!, toReplace } = typeof title === 'string' ? { text: title } : title;
    const { offset, offsetX = 0, offsetY, zIndex, bg } = styles.Title!;
    this.label = generateOnlyText('', font);
    this.label.setPositionRound(frame.width / 2 - offsetX, frame.height - (offsetY || offset));
    frame.addChild(this.label, zIndex);
    if (bg && !noTitleBg) this.background = this.createBackground(bg);
    this.setText(text, toReplace);
  }

  setText(text: string, parameters?: MessageParameters): void {
    const { frame, styles, neighbours } = this;
    this.label.setString(text, parameters);
    const beside = neighbours.closeButton && 2 * (neighbours.closeButton.width + styles.titleCloseButtonMargin);
    this.label.fitTo(beside === undefined ? frame.width * styles.maxTitleSize.scale : frame.width - beside);
    this.update();
  }

  /** Fits the background to the text or the frame. */
  update(): void {
    this.fitBackground();
    this.onUpdate();
  }

  /** Restores the background's position after a change of the frame's size. */
  resetPlace(): void {
    const { Title } = this.styles;
    if (Title?.bg) this.background?.setPositionRound(Title.bg.x, Title.bg.y);
    this.update();
  }

  private fitBackground(): void {
    const { background, frame, label } = this;
    const style = this.styles.Title?.bg;
    if (!background || !style) return;
    const { adjustToWindow, adjustToText, minWidth = 0, maxWidth = Number.POSITIVE_INFINITY } = style;
    if (adjustToWindow) {
      const width = frame.width + adjustToWindow.width;
      if (style.scale9 === false) background.scaleX = width / background.width;
      else background.setContentSize(width, background.height);
      this.moveNeighbours(adjustToWindow, background.width * background.scaleX);
    } else if (adjustToText) {
      background.setContentSize(label.width + adjustToText.width, background.height);
      const { offset } = adjustToText;
      if (offset) background.setPositionRound(label.x + offset.x, label.y + offset.y);
      this.moveNeighbours(adjustToText, background.width);
    } else {
      background.scaleX = Math.min(maxWidth, Math.max(minWidth, 1.2 * label.width)) / background.width;
    }
  }

  private createBackground(style: TitleBackgroundStyle): Sprite | NineSlice {
    const image = quarvel.skins?.getSlot<string>('windowTitle', { image: style.image }) ?? style.image;
    const background = createSprite({ image, scale9: style.scale9 ?? 0 });
    const { adjustToText, adjustToWindow } = style;
    if (adjustToText?.height && !adjustToWindow && style.scale9 !== false)
      background.setContentSize(background.width, background.height + adjustToText.height);
    background.setPositionRound(style.x, style.y);
    this.frame.addChild(background, style.zIndex);
    return background;
  }

  private moveNeighbours({ closeButtonOffset, helpButtonOffset }: TitleFit, width: number): void {
    const { x, y } = this.background!;
    const { closeButton, helpButton } = this.neighbours;
    if (closeButton && closeButtonOffset)
      closeButton.setPositionRound(
        x + width / 2 - closeButton.width / 2 + closeButtonOffset.x,
        y + closeButtonOffset.y,
      );
    if (helpButton && helpButtonOffset)
      helpButton.setPositionRound(x - width / 2 + helpButton.width / 2 + helpButtonOffset.x, y + helpButtonOffset.y);
  }
}
