import {
  call,
  delay,
  ease,
  easeOut,
  moveTo,
  type Node,
  type Point,
  removeSelf,
  rotateTo,
  sequence,
  spawn,
} from '../../../../engine';
import { gameHas } from '../../../core/config/features';
import { styleTable } from '../../../core/styles/styles';
import { playSound } from '../../../ui/effects/playSound';
import { Spine } from '../../../ui/spine/Spine';

export const lanternViewStyle = styleTable('LanternView', {
  json: '@lantern#json#lantern_game_json',
  /** Heights at which the lantern comes and leaves. */
  show: { y: 100 },
  hide: { y: 1000 },
  /** Place above the middle of the target. */
  offset: { x: 0, y: 150 },
  /** Degrees during the flight. */
  tilt: 45,
});

const FLIGHT_SECONDS = 0.5;

/** The lantern flies over the boosters that the player's win streak gives, and leaves. */
export class LanternView extends Spine {
  constructor(private readonly streak: number) {
    super(lanternViewStyle.json);
    this.setIdle(`idle_${streak}`);
  }

  /** Visits a node of the same parent's tree, and stays for some seconds. */
  visit(target: Node, seconds: number): void {
    const { show, hide, offset, tilt } = lanternViewStyle;
    const middle = target.convertToWorldSpace({ x: target.width / 2, y: target.height / 2 });
    const place = this.parent!.convertToNodeSpace(middle);
    const outside = (y: number): Point => ({ x: -this.width / 2, y });
    const leave = outside(hide.y);
    this.setPosition(outside(show.y).x, show.y);
    const isTilting = !gameHas('lanternRope');
    if (isTilting) this.rotation = tilt;
    this.runAction(
      sequence(
        playSound('@lantern#url#lanternshow_effect'),
        spawn(
          ease(moveTo(FLIGHT_SECONDS, place.x + offset.x, place.y + offset.y), easeOut(2)),
          rotateTo(FLIGHT_SECONDS, 0),
        ),
        delay(seconds),
        call(() => this.setAnimationAndIdleAfter(`out_${this.streak}`, `idle_${this.streak}`)),
        playSound('@lantern#url#lanternhide_effect'),
        spawn(moveTo(FLIGHT_SECONDS, leave.x, leave.y), rotateTo(0.4, isTilting ? -tilt : 0)),
        removeSelf(),
      ),
    );
  }
}
