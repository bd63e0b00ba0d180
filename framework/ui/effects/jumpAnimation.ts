import { type Action, bezierTo, call, delay, type Node, type Point, sequence, spawn } from '../../../engine';
import { noop } from '../../core/noop';
import { quarvel } from '../../quarvel';
import { runningContent } from '../scene/SceneContent';
import { flightStyle } from './flightStyle';

export interface JumpOptions {
  /** Duration in seconds. */
  time?: number;
  /** Height of the curve. */
  h?: number;
  /** Parent during the flight, above its other children; the scene's content by default. */
  parent?: Node;
  /** Runs at the same time. */
  spawn?: Action;
  /** Link of a sound, and its delay in seconds. */
  sound?: string;
  soundDelay?: number;
  callback?: () => void;
}

/** Moves a node by an offset in a jump, above everything. Then the node returns to its parent. */
export function jumpAnimation(node: Node, offset: Point, options: JumpOptions = {}): void {
  const { time = 0.5, h = flightStyle.jumpAnimation.h, parent = runningContent(), callback = noop } = options;
  const home = node.parent;
  if (parent && parent !== home) node.replaceParentSamePlace(parent, { keepScale: true });
  const { x, y } = node;
  const end = { x: x + offset.x, y: y + offset.y };
  const top = { x: x + offset.x / 2, y: y + offset.y / 2 + h };
  const actions = [bezierTo(time, { control1: { x, y }, control2: top, end })];
  if (options.spawn) actions.push(options.spawn);
  if (options.sound) {
    const play = call(() => quarvel.audio.playSound(options.sound));
    actions.push(sequence(delay(options.soundDelay ?? 0.5), play));
  }
  const land = call(() => {
    if (home && node.parent !== home) node.replaceParentSamePlace(home);
    callback();
  });
  node.runAction(sequence(spawn(...actions), land));
}
