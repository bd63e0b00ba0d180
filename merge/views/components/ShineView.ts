/*
 * Puts a shine animation in the middle of a unit view, as its child, so that it moves with the
 * unit.
 */
import { Spine } from '../../../framework/ui/spine/Spine';
import type { UnitView } from '../units/UnitView';

/** Adds glitter to a valuable unit. */
export function ShineView(unitView: UnitView): void {
  const shine = new Spine('@shine#json#shine_animation_json');
  shine.setPositionRound(unitView.width / 2, unitView.height / 2);
  shine.setIdle('animation');
  unitView.addChild(shine);
}
