import { director, type Touch } from '../../../engine';
import type { Particles } from '../../../framework/ui/spine/Particles';
import { Chest } from '../../model/components/Chest';
import { Fruit } from '../../model/components/Fruit';
import { Shine } from '../../model/components/Shine';
import { getMapView } from '../map/getMapView';
import { createSparks } from './createSparks';
import type { UnitView } from './UnitView';

/** Scroll speed while a unit is held near the edge of the screen, in map units per 16 ms. */
const SCROLL_STEP = 15;
/** Where that edge begins, in percent of the way from the middle. */
const EDGE = 85;
/** Seconds after the pick-up without scrolling: a unit from the edge would carry its target away. */
const REST = 0.5;

/** Moves a dragged unit with the finger. Valuable units leave a trail of sparks. */
export class UnitInHand {
  private touch?: Touch;
  /** Screen width at the last touch event. After the device is turned, the old touch position is invalid. */
  private screenWidth = 0;
  private trail?: Particles;
  private heldSeconds = 0;

  constructor(private readonly view: UnitView) {}

  pickUp(): void {
    const { view } = this;
    if ([Shine, Chest, Fruit].some((Type) => view.unit.findComponent<Shine | Chest | Fruit>(Type))) this.addTrail();
    this.heldSeconds = 0;
    view.scheduleUpdate();
  }

  follow(touch: Touch): void {
    this.touch = touch;
    this.screenWidth = director.size.width;
  }

  /** Updates once more, so that the unit lands exactly where the finger was lifted. */
  letGo(): void {
    this.update(0);
    this.touch = undefined;
    this.trail?.stop();
    this.trail = undefined;
    this.view.unscheduleUpdate();
  }

  /** Scrolls first, so that the unit stays under the finger. */
  update(seconds: number): void {
    const { view, touch } = this;
    if (!touch || this.screenWidth !== director.size.width) return;
    const map = getMapView();
    this.heldSeconds += seconds;
    if (this.heldSeconds > REST) map.scroll.borderTouchScrollIteration(touch, (SCROLL_STEP * seconds) / 0.016, EDGE);
    const place = map.animations.convertToNodeSpace(touch.location);
    view.setPosition(place.x, place.y);
    const { x, y } = map.getCellByCoordinates(place);
    view.unit.handleDragMove(x, y);
  }

  private addTrail(): void {
    const { view } = this;
    this.trail = createSparks('drag');
    this.trail.setScale(1 / getMapView().scroll.zoom);
    this.trail.setPosition(view.width / 2, view.height / 2);
    view.addChild(this.trail, -1);
  }
}
