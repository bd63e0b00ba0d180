import { bezierTo, call, director, type Node, type Point, removeSelf, scaleTo, sequence, spawn } from '../../../engine';
import { bounce } from './bounce';
import { flightStyle } from './flightStyle';
import { whenLanded } from './whenLanded';

/** Above all that stands in the scene, if it isn't higher already. */
const Z_ORDER = 10;
const SHORTEST_FLIGHT = 0.3;

export interface CollectOptions {
  /** In whose space the node flies; the scene's by default. */
  parent?: Node;
  /** The way first goes level with the target, as after a jump. */
  jump?: boolean;
  /** Seconds. */
  time?: number;
  /** Units a second, in place of the time. */
  speed?: number;
  /** The node keeps its size. */
  noScale?: boolean;
  /** False: the node stays where it has landed. */
  finishRemove?: boolean;
  /** The target bounces. */
  targetEffect?: boolean;
  /** Called once, also when the flight is cut off by the end of the scene. */
  callback?: () => void;
}

/** Flies a node to its counter, in a wide bend over the screen. */
export function collectAnimation(node: Node, target: Node, options: CollectOptions = {}): void {
  const { parent = director.scene, jump, speed, noScale, finishRemove = true, targetEffect } = options;
  const land = whenLanded(node, options.callback);
  if (parent && parent !== node.parent) node.replaceParentSamePlace(parent, { keepScale: true });
  node.zOrder = Math.max(node.zOrder, Z_ORDER);
  const start = node.getPosition();
  const end = node.getRelativeCoordinates(target);
  const control = jump ? { x: start.x, y: end.y } : bendAway(start, end, getScreenCenter(node.parent));
  const time = speed
    ? Math.max(SHORTEST_FLIGHT, (distance(start, control) + distance(control, end)) / speed)
    : (options.time ?? 0.7);
  const fly = bezierTo(time, { control1: start, control2: control, end });
  const arrive = call(() => {
    if (targetEffect) bounce(target);
    land();
  });
  node.runAction(
    sequence(noScale ? fly : spawn(fly, scaleTo(time, 1)), arrive, ...(finishRemove ? [removeSelf()] : [])),
  );
}

const distance = (a: Point, b: Point) => Math.hypot(b.x - a.x, b.y - a.y);

const getScreenCenter = (space?: Node): Point => {
  const center = { x: director.size.width / 2, y: director.size.height / 2 };
  return space?.convertToNodeSpace(center) ?? center;
};

/** Takes a run-up away from the target, and to the side on which the screen has more room. */
function bendAway(start: Point, end: Point, center: Point): Point {
  const way = { x: end.x - start.x, y: end.y - start.y };
  const push = flightStyle.collectAnimation.bezierX / (Math.hypot(way.x, way.y) || 1);
  const side = { x: -way.y * push, y: way.x * push };
  const middle = { x: (start.x + end.x) / 2, y: (start.y + end.y) / 2 };
  const there = distance({ x: middle.x + side.x, y: middle.y + side.y }, center);
  const opposite = distance({ x: middle.x - side.x, y: middle.y - side.y }, center);
  const sign = there < opposite ? 1 : -1;
  return { x: start.x - 0.33 * way.x + sign * side.x, y: start.y - 0.33 * way.y + sign * side.y };
}
