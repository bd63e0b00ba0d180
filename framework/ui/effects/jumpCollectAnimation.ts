import { call, delay, type Node, type Point, scaleTo, sequence } from '../../../engine';
import { runningContent } from '../scene/SceneContent';
import { type CollectOptions, collectAnimation } from './collectAnimation';
import { flightStyle } from './flightStyle';
import { type JumpOptions, jumpAnimation } from './jumpAnimation';
import { whenLanded } from './whenLanded';

export interface JumpCollectOptions {
  jump?: Omit<JumpOptions, 'spawn' | 'callback'> & { dist?: Point };
  collect: Omit<CollectOptions, 'jump' | 'callback'> & { target: Node };
  /** Seconds between the jump and the flight. */
  delay?: number;
  /** Called once, also when the scene ends during the flight. */
  callback?: () => void;
}

/** Lets a node jump out of its source and then fly to its counter. */
export function jumpCollectAnimation(node: Node, options: JumpCollectOptions): void {
  const { jump: { dist = flightStyle.jumpCollectAnimation.dist, ...jump } = {}, collect } = options;
  const { target, ...flight } = collect;
  const callback = whenLanded(node, options.callback);
  const { time = 0.4, parent = runningContent() } = jump;
  if (parent && parent !== node.parent) node.replaceParentSamePlace(parent, { keepScale: true });
  const scale = node.scaleX;
  node.setScale(scale / 2);
  jumpAnimation(node, dist, { ...jump, time, parent, spawn: scaleTo(time, 1.2 * scale) });
  const fly = call(() => collectAnimation(node, target, { ...flight, jump: true, callback }));
  node.runAction(sequence(delay(time + (options.delay ?? 0.3)), fly));
}
