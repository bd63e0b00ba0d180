import type { Windows } from '../../framework/ui/window/Windows';
import { RewardsListComponent } from '../../framework/windows/RewardsListComponent';
import { RewardWindow } from '../../framework/windows/reward/RewardWindow';
import { OpenChestWindow } from './components/OpenChestWindow';
import { BuyFogWindow } from './fog/BuyFogWindow';
import { LevelUpWindow } from './levels/LevelUpWindow';
import { OrdersWindow } from './orders/OrdersWindow';
import { FinishQuestWindow } from './quests/FinishQuestWindow';
import { QuestsWindow } from './quests/QuestsWindow';
import { StartQuestWindow } from './quests/StartQuestWindow';
import { payInGame } from './rewards/payInGame';
import { getUnitImage } from './units/getUnitImage';
import { RemoveUnitWindow } from './units/RemoveUnitWindow';
import { BonusWorkerWindow } from './workers/BonusWorkerWindow';
import { SpeedUpWindow } from './workers/SpeedUpWindow';

/** The windows of the island, by the names under which its models open them. */
export function registerMergeWindows(windows: Windows): void {
  windows.register('BonusWorkerWindow', BonusWorkerWindow);
  windows.register('BuyFogWindow', BuyFogWindow);
  windows.register('FinishQuestWindow', FinishQuestWindow);
  windows.register('LevelUpWindow', LevelUpWindow);
  windows.register('OpenChestWindow', OpenChestWindow);
  windows.register('OrdersWindow', OrdersWindow);
  windows.register('QuestsWindow', QuestsWindow);
  windows.register('RemoveUnitWindow', RemoveUnitWindow);
  windows.register('SpeedUpWindow', SpeedUpWindow);
  windows.register('StartQuestWindow', StartQuestWindow);

  windows.registerLate('EnergyLotteryWindow', () => import('./offers/EnergyLotteryWindow'));
  windows.registerLate('LivesShopWindow', () => import('./shop/LivesShopWindow'));
  windows.registerLate('SoftCurrencyShopWindow', () => import('./shop/SoftCurrencyShopWindow'));
  windows.registerLate('SpecialEnergyOfferWindow', () => import('./offers/SpecialEnergyOfferWindow'));
  windows.registerLate('SpecialOfferWindow', () => import('./offers/SpecialOfferWindow'));

  windows.setNotice('UnitsShopWindow', 'messages:Unit.Developing');
  windows.setNotice('CastleGuideWindow', '');

  // Rewards show units, and are paid on the island.
  RewardsListComponent.createUnitImage = getUnitImage;
  RewardWindow.payInGame = payInGame;
}
