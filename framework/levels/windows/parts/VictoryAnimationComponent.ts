import { Node } from '../../../../engine';
import { styleTable } from '../../../core/styles/styles';
import { quarvel } from '../../../quarvel';
import { Spine } from '../../../ui/spine/Spine';

export const victoryAnimationStyle = styleTable('VictoryAnimationComponent', {
  levelstart: { json: '@levelwindows#json#victory_animation_json', animation: 'animation', width: 456, height: 370 },
  victory: {
    json: '@levelwindows#json#victory2_spine_json',
    animation: 'victory_start',
    idle: 'idle',
    sound: '@levelwindows#url#rocket_effect',
    width: 400,
    height: 240,
  },
});

/** The large animation of a window before a level, or with `victory` after it. */
export class VictoryAnimationComponent extends Node {
  private readonly figure: Spine;

  constructor({ victory = false } = {}) {
    super();
    const { victory: won, levelstart } = victoryAnimationStyle;
    const { json, width, height } = victory ? won : levelstart;
    this.setContentSize2(width, height);
    this.setAnchorPoint2();
    this.figure = new Spine(json);
    this.figure.setPosition(width / 2, height / 2);
    this.addChild(this.figure);
    if (victory) {
      this.figure.setAnimationAndIdleAfter(won.animation, won.idle);
      quarvel.audio.playSound(won.sound);
    } else this.figure.setIdle(levelstart.animation);
  }

  /** Plays the end of the animation, then calls back. */
  onClose(callback: () => void): void {
    this.figure.setCompleteListenerOnce(callback);
    this.figure.setAnimation(0, 'finish');
  }
}
