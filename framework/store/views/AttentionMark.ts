import { repeatForever, Sprite, scaleTo, sequence } from '../../../engine';

/** Pulses on a tile that has something for the player. */
export class AttentionMark extends Sprite {
  constructor() {
    super('@windows#frame#tab_attention');
    this.zOrder = 3;
    this.runAction(repeatForever(sequence(scaleTo(0.3, 1.1), scaleTo(0.3, 1))));
  }
}
