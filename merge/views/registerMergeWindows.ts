import type { Windows } from '../../framework/ui/window/Windows';
import { OpenChestWindow } from './components/OpenChestWindow';
import { LevelUpWindow } from './levels/LevelUpWindow';
import { OrdersWindow } from './orders/OrdersWindow';
import { FinishQuestWindow } from './quests/FinishQuestWindow';
import { QuestsWindow } from './quests/QuestsWindow';
import { StartQuestWindow } from './quests/StartQuestWindow';
import { RemoveUnitWindow } from './units/RemoveUnitWindow';

/** The windows of the island, by the names under which its models open them. */
export function registerMergeWindows(windows: Windows): void {
  windows.register('FinishQuestWindow', FinishQuestWindow);
  windows.register('LevelUpWindow', LevelUpWindow);
  windows.register('OpenChestWindow', OpenChestWindow);
  windows.register('OrdersWindow', OrdersWindow);
  windows.register('QuestsWindow', QuestsWindow);
  windows.register('RemoveUnitWindow', RemoveUnitWindow);
  windows.register('StartQuestWindow', StartQuestWindow);
}
