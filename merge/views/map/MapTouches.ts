import { listenAllTouches, listenTouch, type Point, type Touch } from '../../../engine';
import { throttle } from '../../../framework/core/time/throttle';
import { quarvel } from '../../../framework/quarvel';
import { hasMoved, onClick, throttles } from '../../../framework/ui/pointer';
import type { Unit } from '../../model/Unit';
import { logCell } from './logCell';
import type { Map2dView } from './Map2dView';
import { objectViews } from './objectViews';

/** Offsets of the cells to search for a touched unit: a tall unit can be touched above its own cell. */
const TOUCHED_CELLS = [
  { x: 0, y: 0 },
  { x: -1, y: 1 },
  { x: -1, y: 0 },
  { x: 0, y: 1 },
];

/** Longest time between two fingers that zoom when the first has already picked up a unit, in milliseconds. */
const LONGEST_PINCH_START = 150;
/** When one of the two is lifted sooner, the second one has only tapped, and the drag goes on. In milliseconds. */
const SHORTEST_PINCH = 100;

interface Tapped {
  onClickEvent(): void;
  onTouchBeginEvent?(): boolean;
}

interface Drag {
  unit: Unit;
  touch: Touch;
  isDragging: boolean;
  /** Start of the second finger. Since then the unit is back in its cell, and both fingers zoom. */
  pinchStart?: number;
}

/** Turns touches on the island into taps and drags of units. Touches that it doesn't handle scroll the map. */
export class MapTouches {
  private isEnabled = true;
  private isStopped = false;
  /** What each finger will tap when it is lifted. */
  private readonly tapped = new Map<Touch, Tapped>();
  /** True when the unit has handled the start of this touch: no tap or drag follows. */
  private isConsumed = false;
  private drag?: Drag;
  private readonly moveThrottled = throttle(throttles.DRAG_THROTTLE, ({ unit, touch }: Drag) => unit.onDragMove(touch));

  constructor(private readonly view: Map2dView) {
    const onTap = (callback: (place: Point) => void) =>
      onClick(view, callback, { swallowTouches: false, ignoreOnTouchMoved: true });
    // Comes first: a drag swallows the touches on movable units.
    if (quarvel.config.debugMode) onTap((place) => logCell(view.map2d, view.getCellByCoordinates(place)));
    listenTouch(view, {
      swallow: false,
      hitsThing: (touch) => this.findTouchUnit(touch) !== undefined,
      onBegan: (touch) => this.beginTap(touch),
      onMoved: (touch) => hasMoved(touch) && this.tapped.delete(touch),
      onEnded: (touch) => this.endTap(touch),
      onCancelled: (touch) => this.tapped.delete(touch),
    });
    const drop = (touch: Touch) => this.drop(touch);
    listenTouch(view, {
      onBegan: (touch) => {
        const isTaken = this.beginDrag(touch);
        if (isTaken) view.scroll.zoomHandler?.shareFinger(touch);
        return isTaken;
      },
      onMoved: (touch) => this.moveDrag(touch),
      onEnded: drop,
      onCancelled: drop,
    });
    // Also receives fingers on buttons and bubbles of the map.
    listenAllTouches(view, {
      onBegan: ([touch]) => this.endDragForPinch(touch!),
      onEnded: ([touch]) => this.resumeDrag(touch!),
    });
    if (quarvel.environment.isSceneWithPreview()) this.toggle(false);
    else
      quarvel.metha.registerControl(
        'map2d',
        view.createListener((isEnabled) => this.toggle(isEnabled)),
      );
    onTap(() => objectViews.closeInfo());
  }

  /** Enables or disables touches. Disabling drops a dragged unit. */
  toggle(isEnabled: boolean): void {
    this.isEnabled = isEnabled && !this.isStopped;
    if (!isEnabled) this.endDrag();
  }

  /** Disables touches for good, when the game ends. */
  stop(): void {
    this.isStopped = true;
    this.toggle(false);
  }

  /** Returns the unit under a touch. */
  findTouchUnit(touch: Touch): Unit | undefined {
    const { view } = this;
    const { x, y } = this.getCell(touch);
    for (const side of TOUCHED_CELLS) {
      const unit = view.map2d.getUnitWithHead(x + side.x, y + side.y);
      if (unit?.checkTouchInside(touch)) return unit;
    }
    return undefined;
  }

  private getCell({ location }: Touch) {
    return this.view.getCellByCoordinates(this.view.convertToNodeSpace(location));
  }

  private beginTap(touch: Touch): boolean {
    this.isConsumed = false;
    if (!this.canTouch()) return false;
    const { x, y } = this.getCell(touch);
    const object: Tapped | undefined = this.findTouchUnit(touch) ?? this.view.map2d.getFog(x, y);
    if (!object) return false;
    this.isConsumed = object.onTouchBeginEvent?.() ?? false;
    if (this.isConsumed) return false;
    this.tapped.set(touch, object);
    return true;
  }

  private endTap(touch: Touch): void {
    const tapped = this.tapped.get(touch);
    // Two fingers on one unit are one tap, because the first can collect it.
    for (const [finger, object] of this.tapped) if (object === tapped) this.tapped.delete(finger);
    if (this.isEnabled && !this.view.scroll.taps.isDisturbed(touch)) tapped?.onClickEvent();
  }

  private beginDrag(touch: Touch): boolean {
    if (this.isConsumed) {
      this.isConsumed = false;
      return true;
    }
    // The thumb that holds the phone can touch the map during a drag, which goes on.
    if (this.drag?.isDragging) return false;
    // The second finger always zooms, also when it starts on a unit.
    const isFree = this.canTouch() && !this.view.scroll.zoomHandler?.isSecond(touch);
    const unit = isFree ? this.findTouchUnit(touch) : undefined;
    if (!unit?.isMoveable()) return false;
    this.drag = { unit, touch, isDragging: false };
    return true;
  }

  private moveDrag(touch: Touch): void {
    const { drag } = this;
    if (!drag || touch !== drag.touch || drag.pinchStart) return;
    if (!drag.isDragging && hasMoved(touch) && drag.unit.onDragStart()) {
      drag.isDragging = true;
      this.view.scroll.zoomHandler?.releaseFinger(touch);
    }
    if (drag.isDragging) this.moveThrottled(drag);
  }

  /** Ends a drag when another finger lands and both zoom. A unit that is already in hand goes back to its cell. */
  private endDragForPinch({ startTime }: Touch): void {
    const { drag, view } = this;
    const { zoomHandler } = view.scroll;
    if (!drag || drag.pinchStart || !zoomHandler) return;
    const { touch, unit, isDragging } = drag;
    const isSoon = startTime - touch.startTime <= LONGEST_PINCH_START;
    if (isDragging && isSoon && zoomHandler.hasFinger()) zoomHandler.shareFinger(touch);
    if (!zoomHandler.isPinching(touch)) return;
    this.endDrag(view.animations.convertToWorldSpace(view.getStandingPlace(unit)));
    this.drag = { unit, touch, isDragging: false, pinchStart: startTime };
  }

  /** Lets the next move pick the unit up again when a finger is lifted too soon for a pinch. */
  private resumeDrag({ time }: Touch): void {
    const { drag } = this;
    if (drag?.pinchStart && time - drag.pinchStart < SHORTEST_PINCH) drag.pinchStart = undefined;
  }

  private drop(touch: Touch): void {
    if (touch !== this.drag?.touch) return;
    this.resumeDrag(touch);
    this.moveDrag(touch);
    this.endDrag();
  }

  /** Passes the place of the drop to the unit first, because moves are throttled. */
  private endDrag(place?: Point): void {
    const { drag } = this;
    this.drag = undefined;
    if (!drag?.isDragging) return;
    drag.unit.onDragMove({ location: place ?? drag.touch.location });
    drag.unit.onDragEnd();
  }

  private canTouch(): boolean {
    return this.isEnabled && this.view.isDisplayed();
  }
}
