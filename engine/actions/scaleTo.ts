import type { Point } from '../geometry';
import { between } from '../math';
import type { Action } from './Action';
import { TimedAction } from './TimedAction';

/** Scales to a value, the same on both axes unless two are given. */
export const scaleTo = (seconds: number, scaleX: number, scaleY = scaleX): Action =>
  new TimedAction<Point>(
    seconds,
    (share, node, from) => node.setScale(between(from.x, scaleX, share), between(from.y, scaleY, share)),
    (node) => ({ x: node.scaleX, y: node.scaleY }),
  );
