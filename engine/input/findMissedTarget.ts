import type { Node } from '../nodes/Node';
import { stage } from '../time/stage';
import type { Listener } from './ListenerList';
import type { TouchHandlers } from './listeners';
import type { Touch } from './Touch';

/** Smallest width and height of a tap area in CSS pixels. */
const FINGERTIP = 44;

/**
 * Returns the small target that a finger has just missed. The finger meant it when nothing else was hit there, or only
 * a larger thing on which the target lies, such as a window or the map. Bubbles on the map leave the units beside them
 * their taps. The listeners go from front to back.
 */
export function findMissedTarget(touch: Touch, listeners: readonly Listener<TouchHandlers>[]): Node | undefined {
  let missed: Node | undefined;
  let shortest = Number.POSITIVE_INFINITY;
  for (const { target, handlers } of listeners) {
    if (typeof target === 'number' || !target.isDisplayed() || handlers.canTap?.(touch) === false) continue;
    if (target.hasTouch(touch)) {
      if (!missed || !target.hasTouch({ location: findCenter(missed) })) return undefined;
      return isWithin(missed, target) && handlers.hitsThing?.(touch) ? undefined : missed;
    }
    const distance = handlers.canTap ? measureMiss(target, touch) : Number.POSITIVE_INFINITY;
    if (distance >= shortest) continue;
    missed = target;
    shortest = distance;
  }
  return missed;
}

const findCenter = (node: Node) => node.convertToWorldSpace({ x: node.width / 2, y: node.height / 2 });

function isWithin(node: Node, ancestor: Node): boolean {
  for (let step = node.parent; step; step = step.parent) if (step === ancestor) return true;
  return false;
}

/** Returns the distance between the touch and the target, or infinity outside the target's tap area. */
function measureMiss(node: Node, { location }: Touch): number {
  const { width, height } = node;
  if (!width || !height) return Number.POSITIVE_INFINITY;
  const start = node.convertToWorldSpace({ x: 0, y: 0 });
  const end = node.convertToWorldSpace({ x: width, y: height });
  const fingertip = (FINGERTIP * stage.scene!.height) / stage.canvas.height;
  const missAlong = (axis: 'x' | 'y'): number => {
    const size = Math.abs(end[axis] - start[axis]);
    const miss = Math.abs(location[axis] - (start[axis] + end[axis]) / 2) - size / 2;
    return miss <= Math.max(0, fingertip - size) / 2 ? Math.max(0, miss) : Number.POSITIVE_INFINITY;
  };
  return Math.hypot(missAlong('x'), missAlong('y'));
}
