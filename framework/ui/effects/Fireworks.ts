import { call, delay, Node, sequence } from '../../../engine';
import { Random } from '../../core/Random';
import { SIZES } from '../../core/styles/SIZES';
import { styleTable } from '../../core/styles/styles';
import { quarvel } from '../../quarvel';
import { getSceneSize } from '../scene/getSceneSize';
import { Spine } from '../spine/Spine';

export const fireworksStyle = styleTable('Fireworks', {
  /** Start times of the rockets in seconds. Small screens use a random part of them. */
  seconds: [0, 0.1, 0.2, 0.3, 0.4, 0.5, 3, 3.05, 3.13, 3.33, 3.4, 4.6, 6, 6.03, 6.13, 6.2, 6.4, 6.42, 6.45],
});

const AMOUNT_ANIMATIONS = 5;

/** Fireworks over a scene or a window, without end by default. */
export class Fireworks extends Node {
  constructor(
    private readonly loop = true,
    private readonly sound = '@fireworks#url#fireworks_effect',
  ) {
    super();
    this.zOrder = 100;
    quarvel.bundleLoader.loadBundle('fireworks', { onSuccess: this.createListener(() => this.runOnePass()) });
  }

  private runOnePass(): void {
    const { width, height } = getSceneSize();
    const { seconds } = fireworksStyle;
    const fraction = (width * height) / (SIZES.SCENE_HEIGHT * SIZES.SCENE_MAX_WIDTH);
    const amount = Math.round(seconds.length * fraction);
    const moments = Random.shuffle([...seconds]).slice(0, amount);
    for (const moment of moments) this.runAfter(moment, () => this.createFirework());
    if (this.loop) this.runAfter(Math.max(...moments), () => this.runOnePass());
  }

  private createFirework(): void {
    if (quarvel.flags.fireworkDisabled) return;
    const { width, height } = getSceneSize();
    const rocket = new Spine('@fireworks#json#fireworks_json');
    rocket.setScale(0.7 + 0.3 * Math.random());
    rocket.setPosition(width * Math.random(), (height / 3) * (1 + 2 * Math.random()));
    rocket.setCompleteListenerRemove();
    rocket.setAnimation(0, `animation${Math.ceil(Math.random() * AMOUNT_ANIMATIONS) || 1}`);
    this.addChild(rocket);
    const bang = call(() => quarvel.audio.playSound(this.sound));
    rocket.runAction(sequence(delay(0.5), bang));
  }
}
