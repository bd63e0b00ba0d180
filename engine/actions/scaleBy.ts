import type { Point } from '../geometry';
import { between } from '../math';
import type { Action } from './Action';
import { TimedAction } from './TimedAction';

/** Scales by a factor. */
export const scaleBy = (seconds: number, factorX: number, factorY = factorX): Action =>
  new TimedAction<Point>(
    seconds,
    (fraction, node, from) =>
      node.setScale(from.x * between(1, factorX, fraction), from.y * between(1, factorY, fraction)),
    (node) => ({ x: node.scaleX, y: node.scaleY }),
  );
