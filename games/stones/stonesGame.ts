import type { GameModule } from '../../framework/flow/GameModule';
import { Tutorial } from '../../framework/levels/Tutorial';
import { levelGame } from '../../framework/levels/views/levelGame';
import { levels } from '../../framework/levelsNamespace';
import { quarvel } from '../../framework/quarvel';
import { addStonesMissions } from './addStonesMissions';
import { dressStones } from './dressStones';
import { Stones } from './Stones';
import { StonesGun } from './StonesGun';
import { StonesScene } from './views/StonesScene';
import { stonesTutorial } from './views/stonesTutorial';

/** The example of a game with levels, as a module for `startGame`. */
export const stonesGame: GameModule = {
  ...levelGame,
  kind: 'match3',
  createGame: (level, options) => new Stones(level, options),
  levelScene: StonesScene,
  // The example has only two episodes, so features open early.
  availables: { DAILY_CUP: { episode: 1 }, DAILY_LEVEL: {}, DAILY_TASKS: { level: 5 } },
  dress: dressStones,
  services: { ...levelGame.services, createGun: () => new StonesGun() },
  addMissions: addStonesMissions,
  createServices() {
    quarvel.boostersCounter.introduce([...Stones.BOOSTERS.keys()]);
    levels.tutorial = new Tutorial(stonesTutorial);
  },
};
