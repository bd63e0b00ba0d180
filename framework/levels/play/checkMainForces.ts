import { Availables } from '../../data/Availables';
import { checkAvailable } from '../../data/checkAvailable';
import { Forces } from '../../flow/forces/Forces';
import { quarvel } from '../../quarvel';
import { levelForces } from '../levelForces';

/** True when the main scene would now explain one of its main features, which the player has just unlocked. */
export function checkMainForces(): boolean {
  const { forces, dailyTasks, periodicBonus, bonusRoundChest, heroes } = quarvel;
  const isShown = ({ id }: { id?: number }) => forces.isShown(id);
  return (
    (!isShown(Forces.DAILY_TASKS_FORCE) && Boolean(dailyTasks) && checkAvailable(Availables.DAILY_TASKS)) ||
    (!isShown(Forces.PERIODIC_BONUS_FORCE) && Boolean(periodicBonus?.isAvailable())) ||
    (!isShown(Forces.BONUS_ROUND_FORCE) && Boolean(bonusRoundChest?.isActive())) ||
    (!isShown(levelForces.HEROES_AVAILABLE) && Boolean(heroes?.isAvailable()))
  );
}
