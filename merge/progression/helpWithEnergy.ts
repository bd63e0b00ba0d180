import { Forces } from '../../framework/flow/forces/Forces';
import type { Step } from '../../framework/flow/Metha';
import { quarvel } from '../../framework/quarvel';
import { Game } from '../model/Game';

/** Later on the player knows his way. */
const LAST_LEVEL = 7;
/** Less than this share of full energy is next to nothing. */
const FEW = 0.1;
/** Milliseconds until the other counters have slid away. */
const SLIDING_TIME = 500;

/** He comes again until the player has taken his free energy, which remembers it. */
const { id, ...icon } = Forces.BUY_ENERGY_ICON;

/** Whether a beginner has run out of energy for the first time. */
export function needsHelpWithEnergy(): boolean {
  const { lives, forces } = quarvel;
  const level = Game.currentGame?.gameLevel.getLevel();
  return level !== undefined && level <= LAST_LEVEL && lives.amount < FEW * lives.maxAmount && !forces.isShown(id);
}

/** Shows where energy can be had: at its counter, and in the shop behind it, where the first helping is free. */
export function helpWithEnergy(): void {
  const { metha, lives, forces } = quarvel;
  const wait: Step = (next) => void setTimeout(next, SLIDING_TIME);
  const point: Step = (next) => {
    if (lives.onShowIconForceListener(icon)) forces.onceForceClosed = next;
    else next();
  };
  const give = metha.showWindow('LivesShopWindow', { hasGift: true });
  metha.display({ focus: 'LivesMenuBarItemForce', control: 'MenuBarLivesItem', actions: [wait, point, give] });
}
