import { call, delay, listenAllTouches, sequence } from '../../../engine';
import { FingerView } from '../../../framework/flow/forces/FingerView';
import { readTouchClock } from '../../../framework/ui/pointer/readTouchClock';
import type { Map2dView } from '../map/Map2dView';

const LONGEST_SECONDS = 8;
/** Longest time between the two touches of a double tap. */
const DOUBLE_TAP_MS = 400;

/** Lets a hand point at a cell until the next touch, except for the second tap of the double tap that asked for it. */
export function pointAtCell(map: Map2dView, x: number, y: number): void {
  const finger = new FingerView();
  const place = map.getUnitCenterPos(x, y);
  finger.setPosition(place.x, place.y);
  map.animations.addChild(finger);
  finger.standardLoop({ delay: 0.3 });
  const leave = () => finger.leave();
  finger.runAction(sequence(delay(LONGEST_SECONDS), call(leave)));
  const end = readTouchClock() + DOUBLE_TAP_MS;
  listenAllTouches(finger, { onBegan: ([touch]) => touch!.time > end && leave() });
}
