import { Node, repeatForever, rotateBy, type Size, Sprite, type Touch } from '../../../engine';
import { noop } from '../../core/noop';
import { FONTS } from '../../core/styles/FONTS';
import type { FontStyle } from '../../core/styles/FontStyle';
import { quarvel } from '../../quarvel';
import { fitToBox } from '../layout/fitToBox';
import { applyHover } from '../pointer/applyHover';
import { onClick } from '../pointer/onClick';
import { readTouchClock } from '../pointer/readTouchClock';
import type { TextValue } from '../text/generateOnlyText';
import { generateTTFText } from '../text/generateTTFText';
import { LabelTTF } from '../text/LabelTTF';
import { AttentionMark } from '../widgets/AttentionMark';
import { ButtonHint } from './ButtonHint';
import {
  type ButtonImages,
  type ButtonImagesName,
  type ButtonLook,
  createImageLook,
  createSpineLook,
  type ImageLook,
} from './ButtonLook';
import type { ButtonSettings, ButtonStyle } from './ButtonSettings';
import { buttonStyle } from './buttonStyle';

export type { ButtonSettings } from './ButtonSettings';

/** The push button of windows and panels: a nine-slice image with a caption or other content. */
export class Button extends Node {
  /** Sets of images by name, filled by the game. */
  static readonly Images: Partial<Record<ButtonImagesName, ButtonImages>> = {};

  readonly settings: ButtonSettings;
  bright = true;
  disabled = false;
  text?: ReturnType<typeof generateTTFText>;
  content?: Node;
  contentOff?: Node;
  onMouseOver?: () => void;
  onMouseOut?: () => void;
  private readonly look?: ButtonLook;
  private buttonHint?: ButtonHint;
  private alert = false;
  private mark?: Node;
  private loading?: Node;
  private parkedHover?: Pick<Button, 'onMouseOver' | 'onMouseOut'>;
  /** In the clock of touches. */
  private shownAt = 0;

  constructor(settings: ButtonSettings) {
    super();
    const { styles = {}, button_images } = settings;
    this.settings = { ...readStyle(styles), ...button_images, ...withoutGaps(settings) };
    const { spine, noBg, mark } = this.settings;
    this.cascadeColor = true;
    if (!noBg) this.look = spine ? createSpineLook({ ...this.settings, spine }) : createImageLook(this.settings);
    this.resize(this.settings.width ?? this.look?.node.width ?? 0, this.settings.height ?? this.look?.node.height ?? 0);
    if (this.look) this.addChild(this.look.node);
    this.disabled = Boolean(this.settings.disabled);
    this.fill();
    this.updateLook();
    this.listen();
    if (mark) this.setMarkVisible(true);
  }

  override onEnter(): void {
    super.onEnter();
    if (this.settings.needsReading) this.shownAt = readTouchClock();
  }

  get background(): Node | undefined {
    return this.look?.node;
  }
  /** False for disabled and dimmed buttons. A dimmed button can still be pressed. */
  get isActive(): boolean {
    return this.bright && !this.disabled;
  }

  disable(): void {
    if (this.disabled) return;
    this.disabled = true;
    this.hideHint();
    this.parkHover();
    this.updateLook();
  }
  enable(): void {
    if (!this.disabled) return;
    this.disabled = false;
    Object.assign(this, this.parkedHover);
    this.updateLook();
  }
  setBright(bright: boolean): void {
    this.bright = bright;
    this.updateLook();
  }
  showAlert(): void {
    this.setAlert(!this.disabled);
  }
  hideAlert(): void {
    this.setAlert(false);
  }

  setBackgroundImage(image: string): void {
    this.setImage('button_png', image);
  }
  setBackgroundImagePressed(image: string): void {
    this.setImage('button_on_png', image);
  }

  resize(width: number, height: number): void {
    this.setContentSize2(width, height);
    this.setAnchorPoint2();
    this.look?.resize?.(this.width, this.height);
    this.look?.node.setPosition(this.width / 2, this.height / 2);
  }

  setMarkVisible(visible: boolean): void {
    if (visible && !this.mark) {
      const { icon, x, y } = buttonStyle.mark;
      this.mark = new AttentionMark(icon);
      this.mark.setPositionRound(x, y);
      this.addChild(this.mark);
    }
    if (this.mark) this.mark.visible = visible;
  }

  /** Shows a spinner in place of the button. */
  setLoadingState(isLoading: boolean): void {
    const { loadingImg } = this.settings;
    if (!loadingImg || !this.parent || isLoading === Boolean(this.loading)) return;
    this.visible = !isLoading;
    this.loading?.removeFromParent();
    this.loading = undefined;
    if (!isLoading) return;
    this.loading = new Sprite(loadingImg);
    this.loading.setAnchorPoint(this.anchorX, this.anchorY);
    this.loading.setPosition(this.x, this.y);
    fitToBox(this.loading, this);
    this.loading.runAction(repeatForever(rotateBy(5, 360)));
    this.parent.addChild(this.loading);
  }

  /** Shows a text beside the button while the mouse rests on it; by default that of the settings. */
  showHint(text = this.settings.hint): void {
    if (!text) return;
    this.buttonHint ??= new ButtonHint(this);
    this.buttonHint.show(text);
  }
  hideHint(): void {
    this.buttonHint?.hide();
  }

  onTouchBegan(): void {
    if (!this.disabled) this.look?.show('pressed');
  }
  onTouchEnded(): void {
    this.updateLook();
  }

  /** Runs the button's action with its sound. */
  action(): void {
    if (this.disabled || !this.isDisplayed()) return;
    quarvel.audio?.playSound(this.settings.click_effect ?? '@main#url#click_effect');
    this.settings.onClicked?.();
  }

  private setAlert(alert: boolean): void {
    if (!this.settings.button_alert_animation || alert === this.alert) return;
    this.alert = alert;
    this.updateLook();
  }

  private setImage(key: keyof ButtonImages, image: string): void {
    const look = this.look as ImageLook | undefined;
    if (look?.images) look.images[key] = image;
    this.updateLook();
  }

  private updateLook(): void {
    const { isActive, content, contentOff } = this;
    if (this.alert) this.look?.show('alert');
    else this.look?.show(isActive ? 'normal' : 'off');
    if (!contentOff) return;
    contentOff.visible = !isActive;
    if (content) content.visible = isActive;
  }

  private fill(): void {
    const { content, contentOff, text } = this.settings;
    for (const node of [content, contentOff]) if (node) this.placeContent(node);
    this.content = content;
    this.contentOff = contentOff;
    if (!content && text !== undefined) this.addText(text);
  }

  private placeContent(node: Node): void {
    const { padding = {}, contentPadding = buttonStyle.contentPadding, contentPaddingY = 0, fitTo } = this.settings;
    const { left, right = 0, top = 0, bottom } = padding;
    node.setAnchorPoint2();
    this.addChild(node);
    if (left !== undefined && bottom !== undefined) {
      const box = { width: this.width - left - right, height: this.height - bottom - top };
      fitToBox(node, box);
      node.setPositionRound(left + box.width / 2, bottom + box.height / 2);
      return;
    }
    this.center(node);
    if (fitTo === false) return;
    fitInside(node, { width: this.width * 0.8 - contentPadding, height: this.height * 0.9 - contentPaddingY });
  }

  private addText(value: TextValue): void {
    const { font = FONTS.BUTTON_TEXT!, padding = {}, maxWidth = Number.POSITIVE_INFINITY } = this.settings;
    const { x = 0, y = 0 } = padding;
    const text = generateTTFText(value, font);
    const width = Math.min(maxWidth, text.width * text.scaleX + 2 * x);
    if (width > this.width && this.look) this.resize(width, this.height);
    fitCaption(text, font, { width: Math.min(width, this.width * 0.8) - 2 * x, height: this.height - 2 * y });
    this.text = text;
    this.addChild(text);
    this.center(text);
  }

  private center(node: Node): void {
    const { x, y } = this.settings.contentOffset ?? buttonStyle.contentOffset;
    node.setPositionRound(this.width / 2 + x, this.height / 2 + y);
  }

  private listen(): void {
    const { onMouseOver, onMouseOut, filter, needsReading } = this.settings;
    if (onMouseOver) this.onMouseOver = onMouseOver;
    if (onMouseOut) this.onMouseOut = onMouseOut;
    applyHover(this, { filter });
    const isReady = ({ time }: Touch) => !needsReading || time - this.shownAt > buttonStyle.readingTime;
    onClick(this, () => this.action(), { isReady, ...this.settings });
    if (this.disabled) this.parkHover();
  }

  private parkHover(): void {
    this.parkedHover = { onMouseOver: this.onMouseOver, onMouseOut: this.onMouseOut };
    this.onMouseOver = noop;
    this.onMouseOut = noop;
  }
}

/** Wraps a caption onto two lines if it would become tiny on one. */
function fitCaption(text: ReturnType<typeof generateTTFText>, font: FontStyle, { width, height }: Size): void {
  text.fitTo(width, height);
  if (!(text instanceof LabelTTF) || text.fontSize > 0.7 * (font.size ?? 0) || !text.text.includes(' ')) return;
  text.setFont(font);
  text.setDimensions(width);
  text.setHorizontalAlignment('center');
  text.fitTo(width, height * 0.75);
}

function readStyle({ images, font, ...values }: ButtonStyle): Omit<ButtonSettings, 'styles'> {
  return { ...(images && Button.Images[images]), ...(font && { font: FONTS[font] }), ...values };
}

/** Removes undefined settings, so that defaults apply. */
function withoutGaps<T extends object>(settings: T): T {
  return Object.fromEntries(Object.entries(settings).filter(([, value]) => value !== undefined)) as T;
}

/** Reduces the font size of texts and the scale of other nodes. */
function fitInside(node: Node & { fitTo?(width: number, height: number): void }, box: Size): void {
  if (node.fitTo) {
    node.fitTo(box.width, box.height);
    return;
  }
  const scale = Math.min(box.width / (node.width * node.scaleX), box.height / (node.height * node.scaleY));
  if (scale < 1) node.setScale(node.scaleX * scale, node.scaleY * scale);
}
