import type { GameModule } from '../../framework/flow/GameModule';
import { createLevelIcons } from '../../framework/levels/createLevelIcons';
import { levelServices } from '../../framework/levels/levelServices';
import type { HoseEpisodes } from '../../framework/levels/map/HoseEpisodes';
import { PlayButton } from '../../framework/levels/map/PlayButton';
import { EpisodesScene } from '../../framework/levels/map/views/EpisodesScene';
import { createLevelPlacements } from '../../framework/levels/play/levelPlacements';
import { Tutorial } from '../../framework/levels/Tutorial';
import { createLevelMenuBarItems } from '../../framework/levels/views/createLevelMenuBarItems';
import { registerLevelStoreWindows } from '../../framework/levels/windows/registerLevelStoreWindows';
import { registerLevelWindows } from '../../framework/levels/windows/registerLevelWindows';
import { levels } from '../../framework/levelsNamespace';
import { registerMissionWindows } from '../../framework/missions/windows/registerMissionWindows';
import { quarvel } from '../../framework/quarvel';
import { dressStones } from './dressStones';
import { addStonesMissions, scheduleEvent } from './events';
import { Stones } from './Stones';
import { StonesGun } from './StonesGun';
import { StonesScene } from './views/StonesScene';
import { stonesTutorial } from './views/stonesTutorial';

/** The example of a game with levels, as a module for `startGame`. */
export const stonesGame: GameModule = {
  mainScene: EpisodesScene,
  levelScene: StonesScene,
  createGame: (level, options) => new Stones(level, options),
  dress: dressStones,
  services: { ...levelServices, createGun: () => new StonesGun() },
  addMissions: addStonesMissions,
  registerWindows(windows) {
    registerLevelWindows(windows);
    registerMissionWindows(windows);
  },
  registerStoreWindows: registerLevelStoreWindows,
  createServices() {
    quarvel.boostersCounter.introduce([Stones.HAMMER]);
    scheduleEvent();
    levels.tutorial = new Tutorial(stonesTutorial);
    // The map starts the player's next level and gets the results.
    quarvel.metha.mainObject = levels.episodes as HoseEpisodes;
    quarvel.playButton = new PlayButton();
  },
  createSideBarIcons: createLevelIcons,
  createMenuBarItems: createLevelMenuBarItems,
  createPlacements: createLevelPlacements,
};
