import { call, delay, Node, repeatForever, sequence } from '../../../engine';
import { FONTS } from '../../core/styles/FONTS';
import type { FontStyle } from '../../core/styles/FontStyle';
import { onClick } from '../pointer/onClick';
import { generateOnlyText, type TextValue } from '../text/generateOnlyText';

/** Seconds for each text. */
const TURN_TIME = 5;
const PADDING = { x: 30, y: 60 };

interface Box {
  /** Size of the text. */
  width: number;
  height: number;
  font?: FontStyle;
}

/** Shows several texts alternately. They change after some seconds, or when the arrow is touched. */
export class AutoScrollText extends Node {
  private readonly texts: readonly Node[];
  private current = 0;

  constructor(texts: readonly TextValue[], { width, height, font = FONTS.WINDOW_TEXT! }: Box) {
    super();
    this.setAnchorPoint(0.5, 0.5);
    const labels = texts.map((text) => {
      const label = generateOnlyText(text, font);
      label.setDimensions(width);
      label.setHorizontalAlignment('center');
      label.fitTo(0, height);
      return label;
    });
    this.setContentSize(width + 2 * PADDING.x, Math.max(0, ...labels.map((label) => label.height)) + 2 * PADDING.y);
    for (const label of labels) {
      label.setPosition(this.width / 2, this.height / 2);
      label.visible = false;
      this.addChild(label);
    }
    this.texts = labels;
    this.addArrow(font);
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
  private addArrow(font: FontStyle): void {
    if (this.texts.length < 2) return;
    const arrow = generateOnlyText('▼', font);
    const button = new Node();
    button.setContentSize(3 * arrow.width, 3 * arrow.height);
    button.setAnchorPoint(0.5, 0.5);
    arrow.setPosition(button.width / 2, button.height / 2);
    button.addChild(arrow);
    button.setPosition(this.width - arrow.width, PADDING.y / 2);
    onClick(button, () => {
      this.next();
      this.reinitTimer();
    });
    this.addChild(button, 1);
  }
}
