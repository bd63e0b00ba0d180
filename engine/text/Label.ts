import { ImageSource, Rectangle, Sprite as SpriteView, Texture } from 'pixi.js';
import { Node } from '../nodes/Node';
import { stage } from '../time/stage';
import { drawText, marginOf } from './drawText';
import { layoutText, rightToLeft, type TextLayout } from './layoutText';
import { forgetRepaint, repaintLater } from './repaint';
import { plainText, type TextStyle } from './TextStyle';

/** A text. Its size is known at once. Its texture is drawn before the next frame, once for all changes. */
export class Label extends Node {
  declare readonly ownView: SpriteView;
  private readonly style: TextStyle;
  private layout!: TextLayout;
  private content: string;

  constructor(text: string | number = '', style: Partial<TextStyle> = {}) {
    super(new SpriteView({ texture: Texture.EMPTY, anchor: { x: 0, y: 1 } }));
    this.style = { ...plainText, ...style };
    this.content = String(text);
    this.setAnchorPoint(0.5, 0.5);
    this.arrange();
  }

  get text(): string {
    return this.content;
  }
  set text(text: string) {
    this.setText(text);
  }
  setText(text: string | number): void {
    if (String(text) === this.content) return;
    this.content = String(text);
    this.arrange();
  }

  get fontSize(): number {
    return this.style.size;
  }
  setFontSize(size: number): void {
    this.setStyle({ size });
  }
  setStyle(style: Partial<TextStyle>): void {
    Object.assign(this.style, style);
    this.arrange();
  }

  /** The lines after wrapping. */
  get lines(): readonly string[] {
    return this.layout.lines;
  }

  get isRightToLeft(): boolean {
    return rightToLeft.test(this.content);
  }

  override onEnter(): void {
    super.onEnter();
    this.sharpen();
  }

  override onCleanup(): void {
    super.onCleanup();
    forgetRepaint(this);
    this.show(Texture.EMPTY);
  }

  /** Redraws the text when the screen's resolution has changed. */
  sharpen(): void {
    const { texture } = this.ownView;
    if (texture === Texture.EMPTY || texture.source.resolution !== getResolution()) repaintLater(this);
  }

  repaint(): void {
    const { width, height } = this.layout;
    const margin = marginOf(this.style);
    const resolution = getResolution();
    const canvas = document.createElement('canvas');
    canvas.width = Math.ceil((width + 2 * margin) * resolution);
    canvas.height = Math.ceil((height + 2 * margin) * resolution);
    drawText(canvas.getContext('2d')!, this.layout, this.style, resolution);
    const source = new ImageSource({ resource: canvas, resolution });
    const trim = new Rectangle(-margin, -margin, source.width, source.height);
    this.show(new Texture({ source, orig: new Rectangle(0, 0, width, height), trim }));
  }

  private arrange(): void {
    this.layout = layoutText(this.content, this.style);
    this.setContentSize(this.layout.width, this.layout.height);
    if (this.running) repaintLater(this);
    else this.show(Texture.EMPTY);
  }

  private show(texture: Texture): void {
    const old = this.ownView.texture;
    this.ownView.texture = texture;
    if (old !== Texture.EMPTY && old !== texture) old.destroy(true);
  }
}

const getResolution = (): number => Math.min(2, Math.max(1, stage.pixelsPerUnit));
