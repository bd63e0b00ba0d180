import { Node, scaleTo } from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';
import { quarvel } from '../../../quarvel';
import { Spine } from '../../../ui/spine/Spine';
import { generateOnlyText } from '../../../ui/text/generateOnlyText';

interface AnimationStyle {
  json: string;
  width: number;
  height: number;
  /** Played once, before `idle`. */
  open?: string;
  idle: string;
  sound?: string;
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
    sound: '@victorywindow#url#rocket_effect',
    text: { message: 'messages:VICTORY', y: 62 },
  } as AnimationStyle,
});

/** The large animation of a window before a level, or with `victory` after a won one. */
export class VictoryAnimationComponent extends Node {
  private readonly figure: Spine;

  constructor({ victory = false } = {}) {
    super();
    const { json, width, height, open, idle, sound, text } = victoryAnimationStyle[victory ? 'victory' : 'levelstart'];
    this.setContentSize2(width, height);
    this.setAnchorPoint2();
    this.figure = new Spine(json);
    this.put(this.figure);
    if (open) this.figure.setAnimationAndIdleAfter(this.translate(open), this.translate(idle));
    else this.figure.setIdle(this.translate(idle));
    if (sound) quarvel.audio.playSound(sound);
    if (!text) return;
    const label = generateOnlyText(text.message, FONTS.VICTORY_TEXT!);
    label.setPosition(width / 2, text.y);
    label.setScale(0.3);
    label.runAction(scaleTo(0.2, 1));
    this.addChild(label);
  }

  /** Returns the animation's variant for the player's language, if there is one: some titles are part of the art. */
  private translate(name: string): string {
    const variant = `${name}_${quarvel.settings.language}`;
    return this.figure.findAnimation(variant) ? variant : name;
  }

  /** Plays the end of the animation, then calls back. */
  onClose(callback: () => void): void {
    this.figure.setCompleteListenerOnce(callback);
    this.figure.setAnimation(0, 'finish');
  }
}
