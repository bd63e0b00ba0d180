import type { Placement } from '../flow/placements/Placement';
import { levels } from '../levelsNamespace';
import { quarvel } from '../quarvel';
import { levelForces } from './levelForces';

/** Offers and hints of models that only some games have. */
export const gameModelPlacements = (): Placement[] => [
  {
    name: 'starChest',
    at: ['FREE_FOCUS_MAIN'],
    filter: () => quarvel.starChest?.locked === false,
    action: () => quarvel.metha.openWindow({ focus: 'StarChestWindow' }, 'StarChestWindow'),
  },
  {
    name: 'canUpgradeHeroes',
    at: ['FREE_FOCUS_MAIN'],
    priority: -1,
    interval: '10 minutes',
    filter: () => Boolean(quarvel.heroes?.isAvailable() && quarvel.heroes.canUpgrade()),
    action: () => quarvel.metha.openWindow({ focus: 'CanUpgradeHeroWindow' }, 'CanUpgradeHeroWindow'),
  },
  {
    name: 'cryptexForce',
    at: ['FREE_FOCUS_GAME'],
    // After the intro of the level.
    priority: -1001,
    filter: () => Boolean(levels.currentGame?.cryptex) && quarvel.forces.isDue(levelForces.CRYPTEX),
    action: () => {
      const { forces, metha } = quarvel;
      const point = () => levels.currentGame?.cryptex?.showForce(levelForces.CRYPTEX);
      const action = forces.createStep(levelForces.CRYPTEX, point);
      metha.display({ focus: 'CryptexForce', control: 'MenuBarCryptexItem', action });
    },
  },
];
