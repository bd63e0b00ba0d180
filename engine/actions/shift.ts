/*
 * Moves a node by offsets while tolerating other movements, by comparing its position with the one
 * written last.
 */
import type { Point } from '../geometry';
import type { Action } from './Action';
import { TimedAction } from './TimedAction';

/**
 * Shared by all shifts, so each callback has to set both coordinates.
 */
const offset: Point = { x: 0, y: 0 };

/** Moves relative to the node's position. Other movements of the node add up with it. */
export function shift(seconds: number, offsetAt: (fraction: number, offset: Point) => void): Action {
  const way = { fromX: 0, fromY: 0, lastX: 0, lastY: 0 };
  return new TimedAction(
    seconds,
    (fraction, node) => {
      const { x, y } = node;
      // If this action left x at 10 and it is now 13, the origin moves by 3.
      if (x !== way.lastX) way.fromX += x - way.lastX;
      if (y !== way.lastY) way.fromY += y - way.lastY;
      offsetAt(fraction, offset);
      way.lastX = way.fromX + offset.x;
      way.lastY = way.fromY + offset.y;
      node.setPosition(way.lastX, way.lastY);
    },
    ({ x, y }) => {
      way.fromX = way.lastX = x;
      way.fromY = way.lastY = y;
    },
  );
}
