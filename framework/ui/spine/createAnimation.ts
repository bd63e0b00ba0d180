import { Spine } from './Spine';

/** A skeletal animation in a style table. It plays `openAnimation` once and then loops `idleAnimation`. */
export interface AnimationStyle {
  spine: { json: string; openAnimation: string; idleAnimation?: string };
}

export function createAnimation({ spine: { json, openAnimation, idleAnimation } }: AnimationStyle): Spine {
  const figure = new Spine(json);
  if (idleAnimation) figure.setAnimationAndIdleAfter(openAnimation, idleAnimation);
  else figure.setAnimation(0, openAnimation);
  return figure;
}
