import {
  bezier,
  call,
  director,
  ease,
  easeInOut,
  type Node,
  type Point,
  removeSelf,
  sequence,
  timed,
} from '../../../engine';
import { styleTable } from '../../core/styles/styles';
import { quarvel } from '../../quarvel';
import { whenLanded } from './whenLanded';

export const collectFlightStyle = styleTable('WindowHelper', {
  /** Height of the arc. */
  height: 400,
  seconds: 0.7,
});

interface CollectFlight {
  target?: Node;
  /** Offset from the target. */
  targetDelta?: Partial<Point>;
  /** Height of the arc. */
  height?: number;
  /** Scale on arrival; the node's own by default. */
  scale?: number;
  noSound?: boolean;
  /** False keeps the node where it has landed. */
  remove?: boolean;
}

/**
 * Flies a collected thing in an arc from a window to its counter. The flight follows a counter that still slides into
 * view. Calls back once: on arrival, or at once when there is no target.
 */
export function animateCollect(node: Node | undefined, flight: CollectFlight, callback?: () => void): void {
  const { target, targetDelta: { x: dx = 0, y: dy = 0 } = {}, height = collectFlightStyle.height } = flight;
  if (!node?.parent || !target?.parent || !director.scene) {
    callback?.();
    return;
  }
  const land = whenLanded(node, callback);
  node.replaceParentSamePlace(director.scene, { keepScale: true });
  node.zOrder = 10;
  const { x, y, scaleX } = node;
  const { scale = scaleX, noSound, remove = true } = flight;
  let aim = node.getRelativeCoordinates(target);
  const fly = timed(collectFlightStyle.seconds, (fraction) => {
    if (target.parent) aim = node.getRelativeCoordinates(target);
    const end = { x: aim.x + dx, y: aim.y + dy };
    const control = { x: (x + 2 * end.x) / 3, y: (y + 2 * end.y) / 3 + height };
    node.setPosition(
      bezier(x, (x + control.x) / 2, control.x, end.x, fraction),
      bezier(y, (y + control.y) / 2, control.y, end.y, fraction),
    );
    node.setScale(scaleX + (scale - scaleX) * fraction);
  });
  const arrive = call(() => {
    land();
    if (!noSound) quarvel.audio.playSound('@main#url#collect_coins_effect');
  });
  node.runAction(sequence(ease(fly, easeInOut(1)), arrive, ...(remove ? [removeSelf()] : [])));
}
