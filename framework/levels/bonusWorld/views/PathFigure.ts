import { jumpTo, type Node } from '../../../../engine';
import { quarvel } from '../../../quarvel';
import { Spine } from '../../../ui/spine/Spine';
import type { BonusWorld } from '../BonusWorld';
import { bonusWorldStyle as style } from './bonusWorldStyles';

/** The figure that stands on the current level of some variants. It ends on the last chest. */
export class PathFigure extends Spine {
  private readonly bundle: string;

  constructor({ config: { bundle } }: BonusWorld) {
    super(`@${bundle}#json#level_indicator_json`);
    this.bundle = bundle;
  }

  /** Places the figure on a level, or on a chest. */
  standOn(stop: Node, { isChest = false } = {}): void {
    const { x, y } = locate(stop, isChest);
    this.setPosition(x, y);
    this.setIdle(isChest ? 'idle_static' : 'idle');
  }

  jumpOnto(stop: Node, { isChest = false } = {}): void {
    const { duration, height } = style.figure;
    this.setAnimationAndIdleAfter('animation', isChest ? 'idle_static' : 'idle');
    quarvel.audio.playSound(`@${this.bundle}#url#jump_sfx`);
    this.runAction(jumpTo(duration, { ...locate(stop, isChest), height }));
  }
}

function locate({ x, y }: Node, isChest: boolean) {
  const offset = isChest ? style.figure.onChest : style.figure.onLevel;
  return { x: x + offset.x, y: y + offset.y };
}
