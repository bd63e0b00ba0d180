import { Sprite } from '../../../engine';
import { pulse } from '../effects/pulse';

/** A pulsing mark for things that need the player's attention. */
export class AttentionMark extends Sprite {
  constructor(frame = '@windows#frame#tab_attention') {
    super(frame);
    this.zOrder = 3;
    this.runAction(pulse(0.3, 1.1));
  }
}
