import { Node, scaleTo } from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';
import { Spine } from '../../../ui/spine/Spine';
import { generateOnlyText } from '../../../ui/text/generateOnlyText';

interface AnimationStyle {
  json: string;
  width: number;
  height: number;
  /** Played once, before `idle`. */
  open?: string;
  idle: string;
  text?: { message: string; y: number };
}

export const victoryAnimationStyle = styleTable('VictoryAnimationComponent', {
  levelstart: {
    json: '@levelwindows#json#levelstart_json',
    width: 456,
    height: 300,
    idle: 'animation',
  } as AnimationStyle,
  victory: {
    json: '@victorywindow#json#victory_json',
    width: 560,
    height: 270,
    open: 'open',
    idle: 'idle',
    text: { message: 'messages:VICTORY', y: 62 },
  } as AnimationStyle,
});

/** The large animation of a window before a level, or with `victory` after a won one. */
export class VictoryAnimationComponent extends Node {
  private readonly figure: Spine;

  constructor({ victory = false } = {}) {
    super();
    const { json, width, height, open, idle, text } = victoryAnimationStyle[victory ? 'victory' : 'levelstart'];
    this.setContentSize2(width, height);
    this.setAnchorPoint2();
    this.figure = new Spine(json);
    this.figure.setPosition(width / 2, height / 2);
    this.addChild(this.figure);
    if (open) this.figure.setAnimationAndIdleAfter(open, idle);
    else this.figure.setIdle(idle);
    if (!text) return;
    const label = generateOnlyText(text.message, FONTS.VICTORY_TEXT!);
    label.setPosition(width / 2, text.y);
    label.setScale(0.3);
    label.runAction(scaleTo(0.2, 1));
    this.addChild(label);
  }

  /** Plays the end of the animation, then calls back. */
  onClose(callback: () => void): void {
    this.figure.setCompleteListenerOnce(callback);
    this.figure.setAnimation(0, 'finish');
  }
}
