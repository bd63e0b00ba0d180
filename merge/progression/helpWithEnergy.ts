import { ActionPlayer } from '../../framework/flow/ActionPlayer';
import { Forces } from '../../framework/flow/forces/Forces';
import { quarvel } from '../../framework/quarvel';
import { Game } from '../model/Game';

/** Last level at which help is offered. */
const LAST_LEVEL = 7;
/** Fraction of the maximum below which energy counts as low. */
const LOW_ENERGY = 0.1;
/** Time in which the other counters slide off the screen. */
const COUNTERS_SLIDE_MS = 500;

/** Shown without its `id`, so that the hint repeats. `BuyEnergyTileModel` saves it when the free energy is taken. */
const { id, ...icon } = Forces.BUY_ENERGY_ICON;

/** True when a beginner's energy is low and the free energy hasn't been taken. */
export function needsHelpWithEnergy(): boolean {
  const { lives, forces } = quarvel;
  const level = Game.currentGame?.gameLevel.getLevel();
  return (
    level !== undefined && level <= LAST_LEVEL && lives.amount < LOW_ENERGY * lives.maxAmount && !forces.isShown(id)
  );
}

/** Points at the energy counter, then opens its shop with one free product. */
export function helpWithEnergy(): void {
  const { metha, lives, forces } = quarvel;
  const point = forces.createStep(icon, () => lives.onShowIconForceListener(icon));
  const give = metha.showWindow('LivesShopWindow', { hasGift: true });
  metha.display({
    focus: 'LivesMenuBarItemForce',
    control: 'MenuBarLivesItem',
    actions: [ActionPlayer.delay(COUNTERS_SLIDE_MS), point, give],
  });
}
