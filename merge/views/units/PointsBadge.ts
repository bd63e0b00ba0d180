/*
 * Hangs a looping icon on a unit view while points wait there, and takes it away in one of two
 * ways: flying to the battle-pass icon or shrinking back in place. One field holds the present
 * icon, so a second call to show it adds nothing. Both exits clear that field first and then
 * animate the node they got back, so a new icon can appear while the old one is still leaving.
 */
import { moveBy, removeSelf, scaleTo, sequence, spawn } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { missionTypes } from '../../../framework/data/missionTypes';
import { quarvel } from '../../../framework/quarvel';
import { animateDelta } from '../../../framework/ui/effects/animateDelta';
import { collectAnimation } from '../../../framework/ui/effects/collectAnimation';
import { flightTargets } from '../../../framework/ui/effects/flightTargets';
import { onTouchBegan } from '../../../framework/ui/pointer';
import { Spine } from '../../../framework/ui/spine/Spine';
import type { UnitView } from './UnitView';
import { unitViewStyle } from './unitViewStyle';

/** Returns the icon of battle-pass points: a star, or a coin in the season of purchases. */
export const getPointsJson = (): string =>
  quarvel.missionManager.findByType(missionTypes.TYPE_PURCHASE_BATTLEPASS)
    ? '@merge#json#battle_coin'
    : '@merge#json#battle_star';

/** The battle-pass points hanging over a unit until they are collected. */
export class PointsBadge {
  private badge?: Spine;

  constructor(private readonly view: UnitView) {}

  show(): void {
    if (this.badge) return;
    const { view } = this;
    const { x, y, offsetY } = unitViewStyle.pointsAnimation;
    const badge = new Spine(getPointsJson());
    this.badge = badge;
    view.addChild(badge);
    badge.setPositionRound(x, y);
    // Shifts the badge by the anchor's distance from the middle of the view: with a width of 200
    // and an anchorX of 0.6 it moves 20 to the right.
    badge.setPosition(badge.x + view.width * (view.anchorX - 0.5), badge.y);
    badge.alignment = undefined;
    badge.setIdle('idle');
    badge.setScale(0.1);
    badge.runAction(spawn(scaleTo(1, 1), moveBy(1, 0, offsetY)));
    onTouchBegan(badge, () => view.unit.onTouchBeginEvent());
  }

  /** Flies to the battle-pass icon. */
  claim(amount: number): void {
    const badge = this.forget();
    if (!badge) return;
    const icon = flightTargets.battlepass;
    if (!icon) {
      badge.removeFromParent();
      return;
    }
    // Runs from the collecting animation. By then the icon may have left the running scene, and in
    // that case both the sound and the number are skipped.
    const callback = () => {
      if (!icon.running) return;
      quarvel.audio.playSound('@collectible#url#exp_fly_finish_effect');
      animateDelta(amount, { ...unitViewStyle.iconPoints, parent: icon, font: FONTS.MENUBAR_TEXT });
    };
    collectAnimation(badge, icon, { targetEffect: true, callback });
  }

  hide(): void {
    const badge = this.forget();
    const { offsetY } = unitViewStyle.pointsAnimation;
    badge?.runAction(sequence(spawn(scaleTo(0.3, 0.1), moveBy(0.3, 0, -offsetY)), removeSelf()));
  }

  /**
   * Hands the badge over to the caller and stops its growing and rising, which would otherwise
   * compete with the closing animation. Returns undefined if nothing is shown.
   */
  private forget(): Spine | undefined {
    const { badge } = this;
    this.badge = undefined;
    badge?.stopAllActions();
    return badge;
  }
}
