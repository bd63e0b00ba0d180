import type { Node, Point } from '../../../engine';
import { Spine } from '../../../framework/ui/spine/Spine';

interface EffectOptions extends Partial<Point> {
  animation?: string;
  zOrder?: number;
  /** Called at the end, just before the effect goes. */
  onEnd?: () => void;
}

/** Plays an effect once, with its middle at a place of the parent. It goes by itself. */
export function playOnce(parent: Node, json: string, options: EffectOptions = {}): Spine {
  const { x = 0, y = 0, animation = 'animation', zOrder, onEnd } = options;
  const effect = new Spine(json);
  effect.setPosition(x, y);
  parent.addChild(effect, zOrder);
  effect.setCompleteListenerRemove(onEnd);
  effect.setAnimation(0, animation, false);
  return effect;
}
