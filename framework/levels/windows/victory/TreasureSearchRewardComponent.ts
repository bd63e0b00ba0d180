import { call, delay, sequence } from '../../../../engine';
import { gameHas } from '../../../core/config/features';
import { styleTable } from '../../../core/styles/styles';
import { Spine } from '../../../ui/spine/Spine';

export const treasureSearchRewardStyle = styleTable('TreasureSearchRewardComponent', {
  json: '@victorywindow#json#shovel_json',
  x: { align: 'center', dx: 140 } as const,
  y: { align: 'center', dy: 150 } as const,
  delay: 2,
});

/** The shovel that a won level adds to the treasure search, beside the rewards. */
export class TreasureSearchRewardComponent extends Spine {
  static IsAvailable(): boolean {
    return gameHas('victoryShovel');
  }

  constructor() {
    const { json, x, y, delay: wait } = treasureSearchRewardStyle;
    super(json);
    this.setPositionRound(x, y);
    const open = call(() => this.setAnimationAndIdleAfter('open', 'idle'));
    this.runAction(sequence(delay(wait), open));
  }
}
