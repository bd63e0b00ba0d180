import { comicsScene } from '../../flow/comics/lateComicsScene';
import { registerBonusWindows } from '../../minigames/windows/registerBonusWindows';
import { registerPassWindows } from '../../missions/windows/battlePass/registerPassWindows';
import { quarvel } from '../../quarvel';
import type { Windows } from '../../ui/window/Windows';
import { registerBonusWorld } from '../bonusWorld/windows/registerBonusWorld';
import { registerCup } from '../cup/windows/registerCup';
import { registerFriendWindows } from '../friends/windows/registerFriendWindows';
import { registerBuildingScenes } from '../metha/views/registerBuildingScenes';
import { registerSeasonWindows } from '../seasons/windows/registerSeasonWindows';
import { registerSlotMachine } from '../slotMachine/windows/registerSlotMachine';

export function registerLevelWindows(windows: Windows): void {
  registerFriendWindows(windows);
  quarvel.scenes.register(comicsScene.name, comicsScene);
  windows.registerLate('DailyLevelWindow', () => import('../daily/windows/DailyLevelWindow'));
  windows.registerLate(
    'DailyTaskRewardWindow',
    () => import('../../missions/windows/dailyTasks/DailyTaskRewardWindow'),
  );
  windows.registerLate('DailyTasksWindow', () => import('../../missions/windows/dailyTasks/DailyTasksWindow'));
  windows.registerLate('FinishEpisodeWindow', () => import('../episodes/windows/FinishEpisodeWindow'));
  windows.registerLate('FinisherWindow', () => import('../episodes/windows/FinisherWindow'));
  windows.registerLate('StartEpisodeWindow', () => import('../episodes/windows/StartEpisodeWindow'));
  registerSeasonWindows(windows);
  windows.registerLate('StoryDialogue', () => import('../play/views/StoryDialogue'));
  registerPassWindows(windows);
  registerBonusWindows(windows);
  registerBonusWorld();
  registerBuildingScenes();
  registerCup(windows);
  windows.registerLate('AllDoneWindow', () => import('../map/windows/AllDoneWindow'));
  registerSlotMachine(windows);
  windows.registerLate('BattlePassRulesWindow', () => import('./BattlePassRulesWindow'));
  windows.registerLate('LevelStartWindow', () => import('./LevelStartWindow'));
  windows.registerLate('LivesShopWindow', () => import('./shop/LivesShopWindow'));
  windows.registerLate('LoseWindow', () => import('./LoseWindow'));
  windows.registerLate('TutorialFinishWindow', () => import('./TutorialFinishWindow'));
  windows.registerLate('VictoryWindow', () => import('./victory/VictoryWindow'));
}
