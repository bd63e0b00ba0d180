import { Node } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { applyHover, onClick, removeHover } from '../../../framework/ui/pointer';
import { Spine } from '../../../framework/ui/spine/Spine';
import { generateTTFText } from '../../../framework/ui/text/generateTTFText';

const SIZE = 150;

/** A crate on the lottery board. Shows its energy once opened. */
export class LotteryCrate extends Node {
  private readonly figure = new Spine('@energylotterywindow#json#energy_lottery_icon_json');
  private listener?: { remove(): void };

  /** @param value energy inside, if the crate is already open */
  constructor(value?: number) {
    super();
    this.setContentSize(SIZE, SIZE);
    this.setAnchorPoint(0.5, 0.5);
    this.figure.setPosition(SIZE / 2, SIZE / 2);
    this.addChild(this.figure);
    if (value !== undefined) this.write(value);
    this.figure.setIdle(value === undefined ? 'idle' : 'idle_crashed');
  }

  whenChosen(choose: () => void): void {
    applyHover(this);
    this.listener = onClick(this, choose, { useInteractiveScale: true });
  }

  stopListening(): void {
    removeHover(this);
    this.listener?.remove();
  }

  lock(): void {
    this.figure.setAnimationAndIdleAfter('close', 'idle_closed');
  }

  break(value: number): void {
    this.zOrder = 1;
    this.figure.setAnimationAndIdleAfter('crash', 'idle_crashed');
    this.write(value);
  }

  private write(value: number): void {
    const label = generateTTFText(value, FONTS.BIG_BUTTON_TEXT!);
    label.setPosition(SIZE / 2, SIZE / 2);
    this.addChild(label, 1);
  }
}
