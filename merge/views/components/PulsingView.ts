import { pulse } from '../../../framework/ui/effects/pulse';
import { Spine } from '../../../framework/ui/spine/Spine';
import { Buildable } from '../../model/components/Buildable';
import type { Pulsing } from '../../model/components/Pulsing';
import { Upgradable } from '../../model/components/Upgradable';
import { getGame } from '../../model/Game';
import type { Unit } from '../../model/Unit';
import type { UnitView } from '../units/UnitView';
import { pulsingStyle } from './componentStyles';

/** Makes a unit that can be collected glitter and pulse, once there is a use for it. */
export function PulsingView(pulsing: Pulsing, unitView: UnitView): void {
  let hasStarted = false;
  // Runs again for each new building that needs the unit.
  pulsing.init = () => {
    if (hasStarted || !isUseful(pulsing.unit)) return;
    hasStarted = true;
    start(pulsing, unitView);
  };
  pulsing.init();
}

/** The last stage of a building material is only useful while there is a castle that takes it. */
function isUseful(unit: Unit): boolean {
  if (!Buildable.IsBuilt(unit)) return false;
  const { code } = unit;
  return (
    unit.getType() !== 'resource' ||
    getGame()
      .map.listAvailableUnits({ code })
      .some((other) => other.findComponent(Upgradable))
  );
}

function start(pulsing: Pulsing, unitView: UnitView): void {
  const { dx, dy } = pulsingStyle.flickering;
  let glitter: Spine | undefined = new Spine('@merge#json#flickering_json');
  glitter.setPosition(unitView.width * unitView.anchorX + dx, unitView.height * unitView.anchorY + dy);
  glitter.setIdle('animation');
  unitView.addChild(glitter, -1);

  // Leaves the glitter to fade out where the unit was.
  pulsing.beforeCollect = () => {
    if (glitter && unitView.parent) glitter.replaceParentSamePlace(unitView.parent);
    glitter?.setCompleteListenerRemove();
    glitter = undefined;
  };
  unitView.sprite.runAfter(0.8, () => unitView.sprite.runAction(pulse(0.7, 1.1)));
}
