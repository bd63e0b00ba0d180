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
import { quarvel } from '../../../framework/quarvel';
import { Spine } from '../../../framework/ui/spine/Spine';

export const offerHelicopterStyle = styleTable('OfferHelicopter', {
  /** End of the rope, as an offset from the helicopter's centre. */
  ropeEnd: -72,
  /** Distance that the load is lowered after the arrival. */
  drop: 62,
  /** Amplitude of the hovering. */
  sway: { x: 20, y: 10 },
});

/** Seconds from the start until the helicopter hovers over its target. */
const ARRIVAL = 0.5667;

/** Carries an offer onto the island: flies in, hovers, sets the load down and leaves. */
export class OfferHelicopter extends Spine {
  /** @param load node to carry; its anchor is the point on the ground */
  constructor(private readonly load: Node) {
    super('@merge#json#specialoffer_helicopter_json');
    this.addChild(load);
    load.visible = false;
  }

  /** Flies to a position in its parent and calls back when the load can be set down. */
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
    quarvel.audio.playSound('@merge#url#specialoffer_helicopter_effect');
    const there = ease(moveBy(1.25, sway.x, sway.y), easeInOut(2));
    const back = ease(moveBy(1.25, -sway.x, -sway.y), easeInOut(2));
    this.runAfter(ARRIVAL, () => this.runAction(repeatForever(sequence(there, back))));
    const { scaleX, scaleY } = load;
    const swing = sequence(scaleTo(0.247, 0.92 * scaleX, scaleY), scaleTo(0.169, scaleX, scaleY));
    const startSwing = call(() => load.runAction(repeatForever(swing)));
    load.runAction(sequence(delay(ARRIVAL), show(), moveBy(0.2, 0, -drop), startSwing));
  }

  /** Flies away. A load that wasn't set down goes with it. */
  leave(): void {
    this.stopAllActions();
    this.setCompleteListenerRemove();
    this.setAnimation(0, 'disappearance', false);
  }
}
