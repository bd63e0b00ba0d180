import { call, delay, listenAllTouches, sequence } from '../../../engine';
import { FingerView } from '../../../framework/flow/forces/FingerView';
import type { Map2dView } from '../map/Map2dView';

const LONGEST_SECONDS = 8;

/** Lets a hand point at a cell until the next touch. */
export function pointAtCell(map: Map2dView, x: number, y: number): void {
  const finger = new FingerView();
  const place = map.getUnitCenterPos(x, y);
  finger.setPosition(place.x, place.y);
  map.animations.addChild(finger);
  finger.standardLoop({ delay: 0.3 });
  const leave = () => finger.leave();
  finger.runAction(sequence(delay(LONGEST_SECONDS), call(leave)));
  listenAllTouches(finger, { onBegan: leave });
}
