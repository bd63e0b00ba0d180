import type { GameModule } from '../../flow/GameModule';
import { tournamentViews } from '../../missions/competition/raceOptions';
import { registerMissionWindows } from '../../missions/windows/registerMissionWindows';
import { Avatar } from '../../ui/widgets/Avatar';
import { createLevelIcons } from '../createLevelIcons';
import { levelServices } from '../levelServices';
import { EpisodesScene } from '../map/views/EpisodesScene';
import { createLevelPlacements } from '../play/levelPlacements';
import { registerLevelStoreWindows } from '../windows/registerLevelStoreWindows';
import { registerLevelWindows } from '../windows/registerLevelWindows';
import { createLevelMenuBarItems } from './createLevelMenuBarItems';

tournamentViews.preloadAvatars = Avatar.preload;

/**
 * Shared parts of the modules of games with a map of levels. A game adds its rules, its scene and its styles:
 *
 *     export const stonesGame: GameModule = {
 *       ...levelGame,
 *       createGame: (level, options) => new Stones(level, options),
 *       levelScene: StonesScene,
 *       dress: dressStones,
 *     };
 */
export const levelGame = {
  mainScene: EpisodesScene,
  services: levelServices,
  registerWindows(windows) {
    registerLevelWindows(windows);
    registerMissionWindows(windows);
  },
  registerStoreWindows: registerLevelStoreWindows,
  createSideBarIcons: createLevelIcons,
  createMenuBarItems: createLevelMenuBarItems,
  createPlacements: createLevelPlacements,
} satisfies Partial<GameModule>;
