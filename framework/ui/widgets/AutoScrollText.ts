import { call, delay, Node, repeatForever, sequence } from '../../../engine';
import { FONTS } from '../../core/styles/FONTS';
import type { FontStyle } from '../../core/styles/FontStyle';
import { styleTable } from '../../core/styles/styles';
import { onClick } from '../pointer/onClick';
import { createPlate } from '../sprites/createPlate';
import { generateOnlyText, type TextValue } from '../text/generateOnlyText';

/** Seconds for each text. */
const TURN_TIME = 5;

interface AutoScrollTextStyle {
  font?: FontStyle;
  horizontalAlignment: 'left' | 'center' | 'right';
  padding: { x: number; y: number };
  /** Place of the arrow's middle: distance from the right edge, and height above the lower edge. */
  arrow: { x?: number; y: number };
  /** Plate behind the text. */
  bg?: { image: string };
}

export const autoScrollTextStyle = styleTable<AutoScrollTextStyle>('AutoScrollText', {
  horizontalAlignment: 'center',
  padding: { x: 30, y: 60 },
  arrow: { y: -30 },
});

interface Box extends Partial<AutoScrollTextStyle> {
  /** Size of the text. */
  width: number;
  height: number;
}

/** Shows several texts alternately. They change after some seconds, or when the arrow is touched. */
export class AutoScrollText extends Node {
  private readonly texts: readonly Node[];
  private current = 0;

  constructor(texts: readonly TextValue[], { width, height, ...options }: Box) {
    super();
    const style = { ...autoScrollTextStyle, ...options };
    const { font = FONTS.WINDOW_TEXT!, horizontalAlignment, padding, bg } = style;
    this.setAnchorPoint(0.5, 0.5);
    const labels = texts.map((text) => {
      const label = generateOnlyText(text, font);
      label.setDimensions(width);
      label.setHorizontalAlignment(horizontalAlignment);
      label.fitTo(0, height);
      return label;
    });
    this.setContentSize(width + 2 * padding.x, Math.max(0, ...labels.map((label) => label.height)) + 2 * padding.y);
    if (bg) this.put(createPlate(bg.image, this), {}, -1);
    for (const label of labels) {
      label.visible = false;
      this.put(label);
    }
    this.texts = labels;
    this.addArrow(font, style.arrow);
    this.setTextByIndex(0);
  }

  next(): void {
    this.setTextByIndex((this.current + 1) % this.texts.length);
  }

  setTextByIndex(index: number): void {
    this.texts[this.current]!.visible = false;
    this.texts[index]!.visible = true;
    this.current = index;
  }

  /** Restarts the time of the current text. */
  reinitTimer(): void {
    this.stopAllActions();
    const turn = call(() => this.next());
    this.runAction(repeatForever(sequence(delay(TURN_TIME), turn)));
  }

  /** The touch area is much larger than the arrow. */
  private addArrow(font: FontStyle, { x, y }: AutoScrollTextStyle['arrow']): void {
    if (this.texts.length < 2) return;
    const arrow = generateOnlyText('▼', font);
    const button = new Node();
    button.setContentSize(3 * arrow.width, 3 * arrow.height);
    button.setAnchorPoint(0.5, 0.5);
    button.put(arrow);
    button.setPosition(this.width - (x ?? arrow.width), y);
    onClick(button, () => {
      this.next();
      this.reinitTimer();
    });
    this.addChild(button, 1);
  }
}
