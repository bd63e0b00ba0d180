import { Node, roundEven, type Size, Sprite } from '../../../engine';
import type { ImageFontFace } from '../../core/config/Config';
import { throwAsync } from '../../core/errors/throwAsync';
import type { FontStyle } from '../../core/styles/FontStyle';
import { quarvel } from '../../quarvel';
import { bundles } from '../../resources/bundles';
import { fitTo } from './fitTo';

/** A font with one image for each letter. */
interface Lettering extends ImageFontFace {
  zeroLetterWidth?: number;
}

const LETTERS_MAP: Record<string, string> = {
  '/': 'slash',
  '+': 'plus',
  '-': 'minus',
  ':': 'colon',
  '#': 'sharp',
  '.': 'point',
  ' ': 'space',
  '[': 'left_square_bracket',
  ']': 'right_square_bracket',
  '*': 'asterisk',
};
/** Largest factor by which letters are enlarged, if there is a larger font. */
const MAX_MAGNITUDE = 1.25;

const configured = (name = 'default'): Lettering[] =>
  (quarvel.config?.fonts ?? []).filter((font) => font.name === name);
const prefixOf = ({ name, size, originalSize = String(size) }: Lettering) => `${name}${originalSize}pt_`;
const keyOf = (letter: string) => LETTERS_MAP[letter] ?? letter;

/** A text of letter images: numbers, prices and timers. */
export class ImageFont extends Node {
  private string = '';
  private baseFont!: Lettering;
  /** True after the clean-up: the text no longer changes. */
  private hasLeft = false;

  constructor(
    text: string | number,
    font: FontStyle,
    /** `fixedNumberWidth` makes all digits as wide as a zero, so that a timer doesn't tremble. */
    private readonly params: { fixedNumberWidth?: boolean } = {},
  ) {
    super();
    this.setFont(font);
    this.setAnchorPoint(0.5, 0.5);
    this.cascadeColor = true;
    this.setString(text);
  }

  /** True when all letters of the text exist in this font and are loaded. */
  static IsApplicable(font: FontStyle, text?: string | number | null): boolean {
    if (!text) return true;
    const base = configured(font.name).at(-1);
    const entry = base && bundles[base.bundle];
    if (!entry) return false;
    const holders = entry.injectTo ?? [base.bundle];
    if (!holders.some((name) => quarvel.bundleLoader.isLoaded(name))) return false;
    return typeof text === 'number' || [...text].every((letter) => prefixOf(base) + keyOf(letter) in entry.frames);
  }

  /** Sets a text. If it needs the other kind of letters, lets the caller create another node. */
  static intertypeSetString<T extends { setString(text: string): void }>(options: {
    textObj: T;
    string: string;
    font: FontStyle;
    recreateFunc: (text: string) => void;
  }): void {
    const { textObj, string, font, recreateFunc } = options;
    if (textObj instanceof ImageFont === ImageFont.IsApplicable(font, string)) textObj.setString(string);
    else recreateFunc(string);
  }

  override onEnter(): void {
    super.onEnter();
    this.hasLeft = false;
  }
  override onExit(): void {
    super.onExit();
    this.hasLeft = true;
  }

  /** Existing letters keep their images until the next text. */
  setFont(font: FontStyle): void {
    const { size = 0, color } = font;
    const fonts = configured(font.name);
    const base = fonts.find((candidate) => candidate.size * MAX_MAGNITUDE >= size) ?? fonts.at(-1);
    if (!base) {
      console.log(font);
      throw new Error('No image font');
    }
    this.baseFont = base;
    this.setFontSize(size);
    this.color = color?.hex ?? 0xffffff;
  }

  setString(text: string | number): void {
    if (this.hasLeft) return;
    this.string = String(text);
    this.removeAllChildren();
    let width = 0;
    let height = 0;
    for (const letter of this.string) {
      const sprite = this.createLetter(letter);
      const letterWidth = this.widthOf(letter, sprite);
      const letterHeight = roundEven(sprite.height);
      sprite.setPosition(Math.floor(width + letterWidth / 2), Math.floor(letterHeight / 2));
      this.addChild(sprite);
      width += letterWidth;
      height = Math.max(height, letterHeight);
    }
    this.setContentSize2(width, height);
    this.setAnchorPoint2(this.anchorX, this.anchorY);
  }
  getString(): string {
    return this.string;
  }

  getFontSize(): number {
    return Math.floor(this.baseFont.size * this.scaleX);
  }
  setFontSize(size: number): void {
    this.setScale(size / this.baseFont.size);
  }

  fitTo(maxWidth?: number, maxHeight?: number): void {
    fitTo(this, maxWidth, maxHeight);
  }
  canAttachLastLine(): boolean {
    return false;
  }

  /** These do nothing: they let callers treat a number like a label. */
  setHorizontalAlignment(_align: string): void {}
  setVerticalAlignment(_align: string): void {}
  setDimensions(_width: number | Size, _height?: number): void {}

  private createLetter(letter: string): Sprite {
    const { bundle } = this.baseFont;
    const prefix = prefixOf(this.baseFont);
    const frame = bundles[bundle]?.frames[prefix + keyOf(letter)];
    if (!frame) throwAsync(`No image for letter: ${letter}, bundle - ${bundle}, prefix - ${prefix}`);
    return new Sprite(frame ?? null);
  }

  private widthOf(letter: string, sprite: Sprite): number {
    if (!this.params.fixedNumberWidth || !/\d/.test(letter)) return roundEven(sprite.width);
    this.baseFont.zeroLetterWidth ??= roundEven(this.createLetter('0').width);
    return this.baseFont.zeroLetterWidth;
  }
}
