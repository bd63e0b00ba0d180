import type { Windows } from '../../ui/window/Windows';
import { registerCup } from '../cup/windows/registerCup';
import { registerFriendWindows } from '../friends/windows/registerFriendWindows';

/** Registers the windows of games with levels. */
export function registerLevelWindows(windows: Windows): void {
  registerFriendWindows(windows);
  windows.registerLate('StoryDialogue', () => import('../play/views/StoryDialogue'));
  registerCup(windows);
  windows.registerLate('AllDoneWindow', () => import('../map/windows/AllDoneWindow'));
  windows.registerLate('LevelStartWindow', () => import('./LevelStartWindow'));
  windows.registerLate('LoseWindow', () => import('./LoseWindow'));
  windows.registerLate('VictoryWindow', () => import('./victory/VictoryWindow'));
}
