import { delay, repeatForever, rotateTo, Sprite, sequence } from '../../../engine';
import { quarvel } from '../../quarvel';
import { bundles } from '../../resources/bundles';

/** The badge of the community's lottery, which draws prizes among buyers: a ticket that shakes every few seconds. */
export class LotteryBadge extends Sprite {
  static isActive(): boolean {
    return quarvel.eventManager.isActive('lottery') && !quarvel.flags.nopayments;
  }

  constructor() {
    const own = `lottery_${quarvel.settings.language}`;
    super(`@lottery#frame#${bundles.lottery?.frames[own] ? own : 'lottery_en'}`);
    const shake = [10, -10, 10, -10, 0].map((degrees) => rotateTo(0.2, degrees));
    this.runAction(repeatForever(sequence(delay(3), ...shake)));
  }
}
