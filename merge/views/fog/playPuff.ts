import {
  delay,
  ease,
  easeOut,
  fadeOut,
  fadeTo,
  moveBy,
  removeSelf,
  Sprite,
  scaleTo,
  sequence,
  spawn,
} from '../../../engine';
import type { Cell } from '../../model/Cell';
import { getMapView } from '../map/getMapView';

/** Plays a cloud over a cell that gathers and blows away. */
export function playPuff({ x, y }: Cell, wait: number): void {
  const map = getMapView();
  const place = map.alignInIsometricGrid(x, y);
  const cloud = new Sprite('@fog#frame#fog_png');
  cloud.setPosition(place.x, place.y + 10);
  cloud.setScale(0.6);
  cloud.opacity = 0;
  const gather = spawn(fadeTo(0.12, 255), scaleTo(0.12, 0.9));
  const blowAway = spawn(ease(scaleTo(0.5, 1.25), easeOut(2)), fadeOut(0.5), moveBy(0.5, 0, 60));
  cloud.runAction(sequence(delay(wait), gather, blowAway, removeSelf()));
  map.animations.addChild(cloud, -place.y);
}
