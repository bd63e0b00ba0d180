import { noop } from '../../framework/core/noop';
import type { GameModule } from '../../framework/flow/GameModule';
import { Episode } from '../../framework/levels/episodes/Episode';
import { levelServices } from '../../framework/levels/levelServices';
import { addLevelMissions } from '../../framework/levels/missions/levelMissions';
import { createLevelPlacements } from '../../framework/levels/play/levelPlacements';
import { registerLevelStoreWindows } from '../../framework/levels/windows/registerLevelStoreWindows';
import { registerLevelWindows } from '../../framework/levels/windows/registerLevelWindows';
import { registerMissionWindows } from '../../framework/missions/windows/registerMissionWindows';
import { quarvel } from '../../framework/quarvel';
import type { FixedWidthScene } from '../../framework/ui/scene/FixedWidthScene';
import { SceneProxy } from '../../framework/ui/scene/SceneProxy';
import { dressGame } from '../../merge/styles/dressGame';
import { Stones } from './Stones';
import { MapScene } from './views/MapScene';
import { StonesScene } from './views/StonesScene';

/** The example of a game with levels, as a module for `startGame`. */
export const stonesGame: GameModule = {
  mainScene: MapScene,
  createLevelScene: (level, options) =>
    new SceneProxy<FixedWidthScene>(StonesScene, [new Stones(level, options), level]),
  dress: dressGame,
  services: levelServices,
  addMissions: addLevelMissions,
  registerWindows(windows) {
    registerLevelWindows(windows);
    registerMissionWindows(windows);
  },
  registerStoreWindows: registerLevelStoreWindows,
  createServices() {
    quarvel.metha.mainObject = {
      wantsToPlay(done, options) {
        const { episode, level } = quarvel.user;
        new Episode(episode).getLevel(level).play(done, options);
      },
      gamePlayed: noop,
    };
  },
  createPlacements: createLevelPlacements,
};
