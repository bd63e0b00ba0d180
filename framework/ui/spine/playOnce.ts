import type { Node, Point } from '../../../engine';
import { Spine } from './Spine';

interface EffectOptions extends Partial<Point> {
  animation?: string;
  zOrder?: number;
  /** Called at the end, just before the effect is removed. */
  onEnd?: () => void;
}

/** Plays an effect once, centered at a position in the parent, and removes it. */
export function playOnce(parent: Node, json: string, options: EffectOptions = {}): Spine {
  const { x = 0, y = 0, animation = 'animation', zOrder, onEnd } = options;
  const effect = new Spine(json);
  effect.setPosition(x, y);
  parent.addChild(effect, zOrder);
  effect.setCompleteListenerRemove(onEnd);
  effect.setAnimation(0, animation, false);
  return effect;
}
