import { syncedModels } from '../../framework/data/sync/syncTasks';
import type { GameModule } from '../../framework/flow/GameModule';
import { gameSaver } from '../../framework/levels/game/GameSaver';
import { getStoreKey } from '../../framework/levels/game/getStoreKey';
import { levels } from '../../framework/levelsNamespace';
import { quarvel } from '../../framework/quarvel';
import { UnitSyncer } from '../economy/library/UnitSyncer';
import { countGameEvents } from '../economy/missions/countGameEvents';
import { addMergeMissions } from '../economy/missions/mergeMissions';
import { UnitSaver } from '../model/UnitSaver';
import { createMergePlacements } from '../progression/mergePlacements';
import { dressGame } from '../styles/dressGame';
import { createMenuBarItems } from './hud/createMenuBarItems';
import { createSideBarIcons } from './hud/createSideBarIcons';
import { registerMergeStoreWindows } from './registerMergeStoreWindows';
import { registerMergeWindows } from './registerMergeWindows';
import { MergeScene } from './scene/MergeScene';

/** The merge game as a module for `startGame`. */
export const mergeGame: GameModule = {
  kind: 'merge',
  mainScene: MergeScene,
  soonNeeded: ['levelupwindow'],
  availables: { DAILY_TASKS: { level: 7 }, LETS_PLAY: { level: 6 } },
  dress: dressGame,
  addMissions: addMergeMissions,
  registerWindows: registerMergeWindows,
  registerStoreWindows: registerMergeStoreWindows,
  createServices() {
    countGameEvents();
    syncedModels.units = quarvel.unitSyncer = new UnitSyncer();
    quarvel.unitSaver = new UnitSaver();
    levels.friendRequests.onChangeListener = () => {
      // Before the island exists, its own icons aren't available and would follow later, in the last places.
      if (levels.currentGame) quarvel.sideBar.refreshAllIcons();
    };
  },
  createSideBarIcons,
  createMenuBarItems,
  createPlacements: createMergePlacements,
  isFirstLesson: () => !quarvel.unitSaver.amount && !gameSaver.load(getStoreKey(0, 0)),
};
