import { bezierTo, call, delay, Node, type Point, sequence, show } from '../../../../engine';
import { noop } from '../../../core/noop';
import { styleTable } from '../../../core/styles/styles';
import { planRocketFlight, type RocketStop } from '../planRocketFlight';
import { cellStyle } from './cellAnimations';

export const rocketStyle = styleTable('Rocket', { flyUp: 150, startDX: 0, startDY: 0 });

export interface RocketOptions {
  /** The flying image or animation. It must point upwards. */
  rocket: Node;
  /** Number of the field's columns. */
  columns: number;
  /** Seconds. */
  duration: number;
  delay?: number;
  startDX?: number;
  startDY?: number;
  onLaunch?(): void;
  /** Must call `remove` when the rocket may disappear. */
  onArrive?(remove: () => void): void;
}

/** Flies from one cell of a field to another, and points where it goes. Add it to the field's node, then `aim` it. */
export class Rocket extends Node {
  private last: Point;

  constructor(
    private readonly from: RocketStop,
    private readonly to: RocketStop,
    private readonly options: RocketOptions,
  ) {
    super();
    const { rocket, startDX = 0, startDY = 0 } = options;
    this.visible = false;
    this.addChild(rocket);
    this.setPosition(from.place.x + startDX + rocketStyle.startDX, from.place.y + startDY + rocketStyle.startDY);
    this.last = this.getPosition();
  }

  aim(): void {
    const { from, to, options } = this;
    const { columns, duration, delay: wait = 0, onLaunch = noop, onArrive } = options;
    const flight = planRocketFlight({ ...from, place: this.last }, to, {
      columns,
      cellSize: cellStyle.CELL_SIZE_PX,
      flyUp: rocketStyle.flyUp,
    });
    const arrive = () => {
      this.unscheduleUpdate();
      const remove = () => this.removeFromParent();
      if (onArrive) onArrive(remove);
      else remove();
    };
    this.scheduleUpdate();
    this.runAction(sequence(delay(wait), show(), call(onLaunch), bezierTo(duration, flight), call(arrive)));
  }

  override update(): void {
    const { x, y } = this.getPosition();
    const [dx, dy] = [x - this.last.x, y - this.last.y];
    if (dx || dy) this.rotation = (Math.atan2(dx, dy) * 180) / Math.PI;
    this.last = { x, y };
  }
}
