import { call, delay, fadeIn, Label, repeat, type Size, sequence, stage } from '../../../engine';
import { throwAsync } from '../../core/errors/throwAsync';
import type { MessageParameters } from '../../core/Messages';
import { noop } from '../../core/noop';
import { device } from '../../core/platform/device';
import type { FontStyle } from '../../core/styles/FontStyle';
import { quarvel } from '../../quarvel';
import { fitTo, fitToHeight } from './fitTo';
import { getLocalizedText } from './getLocalizedText';
import { getBaseline, getLetterPlace } from './labelStyle';

const widestLine = 2048;

/** A text in a font. It translates message keys, shrinks to fit its box and can type itself letter by letter. */
export class LabelTTF extends Label {
  /** True when a factory has wrapped the text at the scene's width, because its final width isn't known yet. */
  isAutoWrapped = false;
  /** False after the clean-up: the text no longer changes. */
  private isEnabled = true;
  private box: Size = { width: 0, height: 0 };
  private stopTyping?: () => void;
  private onTyped = noop;

  constructor(font: string) {
    super('', { font });
  }

  override onEnter(): void {
    super.onEnter();
    this.isEnabled = true;
  }
  override onExit(): void {
    super.onExit();
    this.isEnabled = false;
  }

  setString(text?: string | number | null, parameters?: MessageParameters): void {
    if (this.isEnabled) this.setText(getLocalizedText(text, parameters));
  }
  getString(): string {
    return this.text;
  }

  setFont({ size = this.fontSize, color, stroke, shadow, lineHeight = 0 }: FontStyle): void {
    if (!this.isEnabled) return;
    const { verticalAlignment } = getLetterPlace();
    if (verticalAlignment) this.setStyle({ verticalAlign: verticalAlignment });
    this.setStyle({
      size,
      color: color?.hex ?? 0xffffff,
      lineHeight,
      baseline: getBaseline(size),
      stroke: stroke && { color: stroke.color.hex, size: stroke.size, opacity: stroke.color.a / 255 },
      shadow: shadow && {
        color: shadow.color.hex,
        x: shadow.direction.width,
        y: shadow.direction.height,
        blur: shadow.blur,
        opacity: shadow.color.a / 255,
      },
    });
  }
  getFontSize(): number {
    return this.fontSize;
  }
  override setFontSize(size: number): void {
    this.setStyle({ size, baseline: getBaseline(size) });
  }

  /** Sets the box for wrapping; a side with 0 is unlimited. No line is wider than a texture can be. */
  setDimensions(width: number | Size, height = 0): void {
    this.isAutoWrapped = false;
    const box = typeof width === 'number' ? { width, height } : width;
    const widest = stage.largestTexture / devicePixelRatio;
    this.box = { width: Math.min(box.width, widest), height: box.height };
    this.setStyle(this.box);
  }
  setHorizontalAlignment(align: 'left' | 'center' | 'right'): void {
    this.setStyle({ align });
  }

  setVerticalAlignment(verticalAlign: 'top' | 'center' | 'bottom'): void {
    this.setStyle({ verticalAlign });
  }

  /** Reduces the font size until the text fits; 0 means no limit. */
  fitTo(maxWidth = 0, maxHeight = 0): void {
    if (this.isAutoWrapped) {
      this.setDimensions(0);
      if (this.width > widestLine) throwAsync(`Text width > ${widestLine} - ${this.text}`);
    }
    fitTo(this, maxWidth, maxHeight);
  }
  fitToHeight(maxHeight: number): void {
    fitToHeight(this, maxHeight);
  }

  /** True when a word is broken, or when the last line has at most two letters. A smaller text looks better. */
  canAttachLastLine(): boolean {
    const { lines, box } = this;
    // Line breaks of the text itself stay at any size.
    if (lines.length < 2 || !box.width) return false;
    return (lines.at(-2)!.length >= 10 && lines.at(-1)!.length <= 2) || this.hasBrokenWord();
  }

  /** Types the text letter by letter. Browsers of phones are too slow for that: the text fades in. */
  byLetterAnimation({ speed = 0.03, delay: pause = 0.1, callback = noop } = {}): void {
    if (device.isMobile && !quarvel.config?.isNative) {
      this.opacity = 0;
      this.runAction(sequence(delay(pause), fadeIn(0.3), call(callback)));
      return;
    }
    this.stopTyping?.();
    // Wraps the whole text first, so that no word jumps to the next line while it is typed.
    const { text, box } = this;
    const letters = this.lines.join('\n');
    this.setStyle({ width: this.width, height: this.height });
    this.setText('');
    const write = call(() => this.setText(letters.slice(0, this.text.length + 1)));
    const typing = sequence(
      delay(pause),
      repeat(sequence(write, delay(speed)), letters.length),
      call(() => this.byLetterAnimationFinish()),
    );
    this.stopTyping = () => {
      this.stopTyping = undefined;
      this.stopAction(typing);
      this.setStyle(box);
      this.setText(text);
    };
    this.onTyped = callback;
    this.runAction(typing);
  }

  /** Shows the rest of a text that is being typed. */
  byLetterAnimationFinish(): void {
    if (!this.stopTyping) return;
    this.stopTyping();
    this.onTyped();
  }

  /** Counts from the current number to another one in steps of 1. */
  countToAnimation(target: number, duration: number): void {
    let shown = Number(this.text);
    const steps = Math.abs(target - shown);
    if (!steps) return;
    const step = call(() => {
      shown += Math.sign(target - shown);
      this.setText(shown);
    });
    this.runAction(repeat(sequence(step, delay(duration / steps)), steps));
  }

  private hasBrokenWord(): boolean {
    const lines = this.lines.map((line) => ` ${line} `);
    const words = this.text.split(/\s+/).filter((word) => !/[\u2e80-\u9fff\uff00-\uffef]/.test(word));
    return words.some((word) => !lines.some((line) => line.includes(` ${word} `)));
  }
}
