import { bezierTo, call, director, type Node, type Point, removeSelf, scaleTo, sequence, spawn } from '../../../engine';
import { quarvel } from '../../quarvel';
import { bounce } from './bounce';
import { flightStyle } from './flightStyle';
import { whenLanded } from './whenLanded';

/** Above other nodes of the scene. */
const Z_ORDER = 10;
const SHORTEST_FLIGHT = 0.3;

export interface CollectOptions {
  /** Parent during the flight; the scene by default. */
  parent?: Node;
  /** True to start horizontally, for example after a jump. */
  jump?: boolean;
  /** Duration in seconds. */
  time?: number;
  /** Speed in units per second, instead of `time`. */
  speed?: number;
  /** True to keep the node's size. */
  noScale?: boolean;
  /** False keeps the node where it has landed. */
  finishRemove?: boolean;
  /** True to let the target bounce. */
  targetEffect?: boolean;
  /** Played on arrival. */
  sound?: string;
  /** Called once, also when the scene ends during the flight. */
  callback?: () => void;
}

/** Moves a node to its counter in a wide curve. */
export function collectAnimation(node: Node, target: Node, options: CollectOptions = {}): void {
  const { parent = director.scene, jump, speed, noScale, finishRemove = true, targetEffect, sound } = options;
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
    if (sound) quarvel.audio.playSound(sound);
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

/** Starts the curve away from the target, towards the side with more space. */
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
