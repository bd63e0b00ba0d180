import type { Point } from '../geometry';
import { between } from '../math';
import type { Action } from './Action';
import { TimedAction } from './TimedAction';

/** Scales to a value, the same on both axes unless two are given. */
export const scaleTo = (seconds: number, scaleX: number, scaleY = scaleX): Action =>
  new TimedAction<Point>(
    seconds,
    (fraction, node, from) => node.setScale(between(from.x, scaleX, fraction), between(from.y, scaleY, fraction)),
    (node) => ({ x: node.scaleX, y: node.scaleY }),
  );
