import { jumpTo, type Node } from '../../../../engine';
import { gameHas } from '../../../core/config/features';
import { quarvel } from '../../../quarvel';
import { Spine } from '../../../ui/spine/Spine';
import type { BonusWorld } from '../BonusWorld';
import { bonusWorldStyle as style } from './bonusWorldStyles';

/** A level or a chest on which the figure stands. `isLeftward` is true where the path runs to the left. */
export interface FigurePlace {
  stop: Node;
  isChest: boolean;
  isLeftward: boolean;
}

/** The figure that stands on the current level of some variants. It ends on the last chest. */
export class PathFigure extends Spine {
  private readonly bundle: string;

  constructor({ config: { bundle } }: BonusWorld) {
    super(`@${bundle}#json#level_indicator_json`);
    this.bundle = bundle;
  }

  /** Places the figure on a level, or on a chest. */
  standOn(place: FigurePlace): void {
    const { x, y } = locate(place);
    this.setPosition(x, y);
    this.lookAhead(place);
    this.setIdle(place.isChest ? 'idle_static' : 'idle');
  }

  jumpOnto(place: FigurePlace): void {
    const { duration, height } = getFigureStyle();
    const { isChest } = place;
    this.lookAhead(place);
    this.setAnimationAndIdleAfter('animation', isChest ? 'idle_static' : 'idle');
    quarvel.audio.playSound(`@${this.bundle}#url#jump_sfx`);
    this.runAction(jumpTo(duration, { ...locate(place), height }));
  }

  private lookAhead({ isLeftward }: FigurePlace): void {
    this.scaleX = Math.abs(this.scaleX) * (isLeftward ? -1 : 1);
  }
}

const getFigureStyle = () => (gameHas('quickFigure') ? style.quickFigure : style.figure);

function locate({ stop: { x, y }, isChest }: FigurePlace) {
  const { onChest, onLevel } = getFigureStyle();
  const offset = isChest ? onChest : onLevel;
  return { x: x + offset.x, y: y + offset.y };
}
