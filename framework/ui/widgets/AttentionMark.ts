import { Sprite } from '../../../engine';
import { pulse } from '../effects/pulse';

/** Pulses on whatever has something for the player. */
export class AttentionMark extends Sprite {
  constructor(frame = '@windows#frame#tab_attention') {
    super(frame);
    this.zOrder = 3;
    this.runAction(pulse(0.3, 1.1));
  }
}
