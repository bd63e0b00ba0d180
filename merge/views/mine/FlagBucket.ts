import {
  call,
  moveTo,
  type Node,
  type Point,
  removeSelf,
  Sprite,
  scaleTo,
  sequence,
  spawn,
  type Touch,
} from '../../../engine';
import { applyHover, onDrag } from '../../../framework/ui/pointer';
import type { Place } from '../../minigames/mine/MineField';
import type { MineSweeper } from '../../minigames/mine/MineSweeper';
import type { MineFieldView } from './MineFieldView';
import { mineFieldStyle as style } from './mineStyles';

/** The bucket of flags, with which the player marks suspected bombs. Flags move in the field's coordinates. */
export class FlagBucket extends Sprite {
  private flying?: Node;

  constructor(
    private readonly field: MineFieldView,
    private readonly game: MineSweeper,
  ) {
    super('@minesweeper#frame#bucket');
    this.baseScale = style.bucket.scale;
    this.setScale(this.baseScale);
    Object.assign(this, { adviceTarget: 'flags' });
    applyHover(this, { filter: () => field.isOpen });
    onDrag(this, {
      dragMinDist: 0,
      swallowTouches: true,
      onTouchBegan: (touch) => this.moveFlag(touch),
      onDragMove: ({ touch }) => this.moveFlag(touch),
      onDragEnd: ({ touch }) => this.dropFlag(touch),
    });
  }

  changeFlag(place: Place, isSet: boolean): void {
    const { field, game } = this;
    const rock = field.getRock(place);
    if (!isSet) {
      rock.setFlag(false);
      if (!field.isOpen) return;
      this.flying ??= this.createFlag(rock.getPosition());
      this.takeBack();
      return;
    }
    const flag = this.flying ?? this.createFlag(this.getPosition());
    this.flying = undefined;
    const time = flightTime(flag, rock);
    const plant = call(() => rock.setFlag(game.hasFlag(place)));
    const { x, y } = rock.getPosition();
    flag.runAction(sequence(spawn(moveTo(time, x, y), scaleTo(time, 1)), plant, removeSelf()));
  }

  private moveFlag(touch: Touch): void {
    if (!this.field.isOpen) return;
    this.flying ??= this.createFlag(this.getPosition());
    const { x, y } = this.field.convertToNodeSpace(touch.location);
    this.flying.setPosition(x, y);
  }

  private dropFlag(touch: Touch): void {
    const { field, game } = this;
    const place = field.findPlace(touch.location);
    if (place && field.isOpen && game.isClosed(place) && !game.hasFlag(place)) game.switchFlag(place);
    else this.takeBack();
  }

  private createFlag({ x, y }: Point): Node {
    const flag = new Sprite('@minesweeper#frame#flag');
    flag.setScale(style.flag.scale);
    flag.setPosition(x, y);
    this.field.addChild(flag, 6);
    return flag;
  }

  private takeBack(): void {
    const flag = this.flying;
    this.flying = undefined;
    flag?.runAction(sequence(moveTo(flightTime(flag, this), this.x, this.y), removeSelf()));
  }
}

function flightTime(from: Node, to: Node): number {
  const { speed, shortestTime } = style.flag;
  return Math.max(shortestTime, Math.hypot(from.x - to.x, from.y - to.y) / speed);
}
