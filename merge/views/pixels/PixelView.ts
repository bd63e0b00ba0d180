/*
 * Flies one tappable, draggable figure across the map and reports its end through `onDie`. A timed
 * action sequence limits its life, while `update` moves it and pushes it away from the nearest
 * flying neighbour supplied by the swarm. Dragging suspends only the movement. A successful tap
 * cancels the sequence and plays a last animation, so both ways of ending meet in `die`.
 */
import { call, delay, Node, type Point, scaleTo, sequence } from '../../../engine';
import { styleTable } from '../../../framework/core/styles/styles';
import { onClick, onDrag } from '../../../framework/ui/pointer';
import { Spine } from '../../../framework/ui/spine/Spine';
import type { PixelType } from '../../progression/pixels/PixelsSwarm';
import { getMapView } from '../map/getMapView';
import type { PixelsSwarmView } from './PixelsSwarmView';

const center = { align: 'center' as const };

export const pixelViewStyle = styleTable('PixelView', {
  width: 80,
  height: 80,
  animation: { x: center, y: center },
  /** Speed at which two pixels that are too close separate. */
  gravitySpeed: 100,
});

/** Seconds to cross the screen. */
const LIFE = 90;
/**
 * Seconds for growing in and for shrinking out.
 */
const GROWTH = 0.2;

const skins: Record<PixelType, string> = { fruit: 'standart', energy: 'energy', coins: 'coin' };

interface PixelOptions {
  type: PixelType;
  swarm: PixelsSwarmView;
  /** Whole distance of the flight, to the right and down. */
  distance: Point;
  onDie: () => void;
}

/** A pixel (for players: a magic bug). It flies over the island until it is tapped; it can also be dragged. */
export class PixelView extends Node {
  /**
   * Read by the swarm: a pixel that is held or collected no longer pushes others away.
   */
  flying = true;
  private collected = false;
  private readonly figure = new Spine('@merge#json#pixels_json');
  private readonly speed: Point;

  constructor(private readonly options: PixelOptions) {
    super();
    const { type, distance } = options;
    // y is negated because the distance counts downwards while the engine's y axis points up. A
    // distance of 1800 to the right gives 20 units per second.
    this.speed = { x: distance.x / LIFE, y: -distance.y / LIFE };
    this.setContentSize(pixelViewStyle.width, pixelViewStyle.height);
    this.setAnchorPoint(0.5, 0.5);
    this.figure.setSkin(skins[type]);
    this.figure.setIdle('animation');
    this.addChild(this.figure);
    this.figure.setPositionRound(pixelViewStyle.animation);
    this.setScale(0);
    const die = call(() => this.die());
    // Lasts 0.2 + 89.4 + 0.2 = 89.8 seconds in all. It keeps running during a drag, so a held
    // pixel can also reach its end.
    this.runAction(sequence(scaleTo(GROWTH, 1), delay(LIFE - 3 * GROWTH), scaleTo(GROWTH, 0), die));
    this.scheduleUpdate();
    onClick(this, () => this.collect(), { swallowTouches: false, ignoreOnTouchMoved: true });
    onDrag(this, {
      swallowTouches: true,
      followPointer: true,
      // Two fingers zoom, also when one of them is on a pixel.
      onTouchBegan: (touch) => getMapView().scroll.zoomHandler?.shareFinger(touch),
      onDragStart: () => this.hold(true),
      onDragEnd: () => void this.hold(false),
    });
  }

  override update(seconds: number): void {
    const { speed } = this;
    const { gravitySpeed } = pixelViewStyle;
    let { x, y } = speed;
    const neighbour = this.options.swarm.findClosestPixel(this);
    if (neighbour) {
      const dx = this.x - neighbour.x;
      const dy = this.y - neighbour.y;
      const distance = Math.hypot(dx, dy);
      // The offset is scaled to length 1 before the push is applied: dx = 30 and dy = 40 give a
      // distance of 50 and add 60 and 80 to the speed. Below a distance of 1 a fixed push to the
      // right avoids dividing by zero.
      x += gravitySpeed * (distance < 1 ? 1 : dx / distance);
      y += gravitySpeed * (distance < 1 ? 0 : dy / distance);
    }
    this.setPosition(this.x + seconds * x, this.y + seconds * y);
  }

  /** Stops the flight during a drag. Returns false for a collected pixel. */
  private hold(isHeld: boolean): boolean {
    // Keeps the end of a drag from restarting the flight while the collecting animation plays.
    if (this.collected) return false;
    this.setFlying(!isHeld);
    this.zOrder = isHeld ? 1 : 0;
    return true;
  }

  private setFlying(flying: boolean): void {
    this.flying = flying;
    if (flying) this.scheduleUpdate();
    else this.unscheduleUpdate();
  }

  private collect(): void {
    const { type, swarm } = this.options;
    if (this.collected) return;
    const place = this.parent!.convertToWorldSpace(this.getPosition());
    // If the model refuses the prize, nothing has changed yet: the pixel flies on and can be
    // tapped again.
    if (!swarm.model.pixelCollectPrize(type, this, place)) return;
    this.collected = true;
    this.setFlying(false);
    // Cancels the timed end, which would otherwise call `die` a second time or cut the animation
    // short. The scale is then reset, as the pixel may have been caught while growing or
    // shrinking.
    this.stopAllActions();
    this.setScale(1);
    this.figure.setCompleteListener(() => this.die());
    this.figure.setAnimation(0, 'animation2', false);
  }

  private die(): void {
    this.flying = false;
    this.removeFromParent();
    // Comes last, because the swarm drops the pixel from its list here and finishes itself when
    // none is left.
    this.options.onDie();
  }
}
