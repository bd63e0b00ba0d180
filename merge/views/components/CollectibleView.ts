import { Node, scaleBy } from '../../../engine';
import { quarvel } from '../../../framework/quarvel';
import { collectAnimation } from '../../../framework/ui/effects/collectAnimation';
import { flightTargets } from '../../../framework/ui/effects/flightTargets';
import type { Collectible } from '../../model/components/Collectible';
import { createSparks } from '../units/createSparks';
import type { UnitView } from '../units/UnitView';

/** Duration of the flight in seconds. */
const FLIGHT = 0.7;

/** Animates a collected unit: it flies to its counter with a trail of sparks. The model has already counted it. */
export function CollectibleView(collectible: Collectible, unitView: UnitView): void {
  collectible.onCollection = () => fly(collectible, unitView);
}

/** Returns where a unit flies, and the effects on arrival. */
function getFlight({ unit }: Collectible): { target?: Node; sound?: string; targetEffect?: boolean } {
  if (unit.getType() === 'fruit')
    return { target: flightTargets.orders, sound: '@collectible#url#fruit_fly_finish_effect', targetEffect: true };
  if (unit.code === 'coins') return { target: flightTargets.CoinsItem };
  return { target: flightTargets[unit.code === 'rubies' ? 'GoldItem' : 'GameLevelItem'] };
}

function fly(collectible: Collectible, unitView: UnitView): void {
  const { sound, targetEffect, target = flightTargets.GameLevelItem } = getFlight(collectible);
  unitView.stopAllActions();
  if (!target || !unitView.parent) {
    unitView.playAppearance();
    return;
  }
  const carrier = new Node();
  carrier.setPosition(unitView.x, unitView.y);
  unitView.parent.addChild(carrier);
  unitView.replaceParentSamePlace(carrier, { keepScale: true });
  unitView.runAction(scaleBy(0.3, 1.4));
  const trail = createSparks('collect');
  const callback = () => {
    if (!carrier.running) return;
    unitView.removeFromParent();
    trail.stop(() => carrier.removeFromParent());
  };
  collectAnimation(carrier, target, { time: FLIGHT, targetEffect, finishRemove: false, noScale: true, callback });
  trail.setScale(1 / carrier.scaleX);
  carrier.addChild(trail, -1);
  if (sound) carrier.runAfter(FLIGHT, () => quarvel.audio.playSound(sound));
}
