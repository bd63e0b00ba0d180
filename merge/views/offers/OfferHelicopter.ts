import {
  call,
  delay,
  ease,
  easeInOut,
  moveBy,
  type Node,
  type Point,
  repeatForever,
  scaleTo,
  sequence,
  show,
} from '../../../engine';
import { styleTable } from '../../../framework/core/styles/styles';
import { Spine } from '../../../framework/ui/spine/Spine';
import { playEffect } from '../../model/playEffect';

export const offerHelicopterStyle = styleTable('OfferHelicopter', {
  /** The end of the rope, below the middle of the machine. */
  ropeEnd: -72,
  /** How far the load sinks when it has come into sight. */
  drop: 62,
  /** How far the machine sways while it waits. */
  sway: { x: 20, y: 10 },
});

/** Seconds until the machine has come to a halt. */
const ARRIVAL = 0.5667;

/** Brings something on its rope, lets the player look at it, and flies away without it. */
export class OfferHelicopter extends Spine {
  /** @param load the thing, standing on its anchor */
  constructor(private readonly load: Node) {
    super('@merge#json#specialoffer_helicopter_json');
    this.addChild(load);
    load.visible = false;
  }

  /** Hovers with the load over a place of its parent, and calls back when it is time to set it down. */
  bring({ x, y }: Point, onBrought: () => void): void {
    const { ropeEnd, drop, sway } = offerHelicopterStyle;
    const { load } = this;
    const top = load.height * load.scaleY * (1 - load.anchorY);
    this.setPosition(x, y + top - ropeEnd + drop);
    load.setPosition(this.width / 2, this.height / 2 + ropeEnd - top + drop);
    this.setCompleteListener(() => {
      this.leave();
      onBrought();
    });
    this.setAnimation(0, 'appearance', false);
    playEffect('merge', 'specialoffer_helicopter_effect');
    const there = ease(moveBy(1.25, sway.x, sway.y), easeInOut(2));
    const back = ease(moveBy(1.25, -sway.x, -sway.y), easeInOut(2));
    this.runAction(
      sequence(
        delay(ARRIVAL),
        call(() => this.runAction(repeatForever(sequence(there, back)))),
      ),
    );
    const { scaleX, scaleY } = load;
    const swing = sequence(scaleTo(0.247, 0.92 * scaleX, scaleY), scaleTo(0.169, scaleX, scaleY));
    const startSwing = call(() => load.runAction(repeatForever(swing)));
    load.runAction(sequence(delay(ARRIVAL), show(), moveBy(0.2, 0, -drop), startSwing));
  }

  /** Flies away, with whatever still hangs on the rope. */
  leave(): void {
    this.stopAllActions();
    this.setCompleteListenerRemove();
    this.setAnimation(0, 'disappearance', false);
  }
}
