import { Spine } from './Spine';

/** A figure as style tables describe it: it appears with one movement and goes on with another. */
export interface AnimationStyle {
  spine: { json: string; openAnimation: string; idleAnimation?: string };
}

export function createAnimation({ spine: { json, openAnimation, idleAnimation } }: AnimationStyle): Spine {
  const figure = new Spine(json);
  if (idleAnimation) figure.setAnimationAndIdleAfter(openAnimation, idleAnimation);
  else figure.setAnimation(0, openAnimation);
  return figure;
}
