import { registerPassWindows } from '../../framework/missions/windows/battlePass/registerPassWindows';
import { Spine } from '../../framework/ui/spine/Spine';
import type { Windows } from '../../framework/ui/window/Windows';
import { rewardsInGame } from '../../framework/windows/reward/rewardsInGame';
import { Game } from '../model/Game';
import { payInGame } from './rewards/payInGame';
import { getUnitImage } from './units/getUnitImage';

/** Scale at which the energy of the battle pass begins its flight. */
const PASS_ENERGY_SCALE = 0.8;

/** Registers the windows of the merge game under the names by which models open them. */
export function registerMergeWindows(windows: Windows): void {
  registerPassWindows(windows);
  windows.registerLate('BonusWorkerWindow', () => import('./workers/BonusWorkerWindow'));
  windows.registerLate('BuyFogWindow', () => import('./fog/BuyFogWindow'));
  windows.registerLate('BuyIngredientsWindow', () => import('./orders/BuyIngredientsWindow'));
  windows.registerLate('FinishQuestWindow', () => import('./quests/FinishQuestWindow'));
  windows.registerLate('LevelUpWindow', () => import('./levels/LevelUpWindow'));
  windows.registerLate('MineContinueWindow', () => import('./mine/MineContinueWindow'));
  windows.registerLate('MineVictoryWindow', () => import('./mine/MineVictoryWindow'));
  windows.registerLate('OpenChestWindow', () => import('./components/OpenChestWindow'));
  windows.registerLate('OrdersWindow', () => import('./orders/OrdersWindow'));
  windows.registerLate('QuestsWindow', () => import('./quests/QuestsWindow'));
  windows.registerLate('RemoveUnitWindow', () => import('./units/RemoveUnitWindow'));
  windows.registerLate('SpeedUpWindow', () => import('./workers/SpeedUpWindow'));
  windows.registerLate('StartQuestWindow', () => import('./quests/StartQuestWindow'));

  windows.registerLate('ChestPrizeProbWindow', () => import('./market/ChestPrizeProbWindow'));
  windows.registerLate('CoinsFeastMissionWindow', () => import('./feasts/CoinsFeastMissionWindow'));
  windows.registerLate(
    'DailyTaskRewardWindow',
    () => import('../../framework/missions/windows/dailyTasks/DailyTaskRewardWindow'),
  );
  windows.registerLate('DailyTasksWindow', () => import('./dailyTasks/DailyTasksWindow'));
  windows.registerLate('EnergyFeastMissionWindow', () => import('./feasts/EnergyFeastMissionWindow'));
  windows.registerLate('EnergyLotteryWindow', () => import('./offers/EnergyLotteryWindow'));
  windows.registerLate('LivesShopWindow', () => import('./shop/LivesShopWindow'));
  windows.registerLate('SlaveMissionWindow', () => import('./feasts/SlaveMissionWindow'));
  windows.registerLate('SoftCurrencyShopWindow', () => import('./shop/SoftCurrencyShopWindow'));
  windows.registerLate('SpecialEnergyOfferWindow', () => import('./offers/SpecialEnergyOfferWindow'));
  windows.registerLate('SpecialOfferWindow', () => import('./offers/SpecialOfferWindow'));
  windows.registerLate('UnitsLibraryWindow', () => import('./library/UnitsLibraryWindow'));
  windows.registerLate('UnitsShopWindow', () => import('./market/UnitsShopWindow'));

  windows.registerLate('BattlePassRulesWindow', () => import('./guides/BattlePassRulesWindow'));
  windows.registerLate('CastleGuideWindow', () => import('./guides/CastleGuideWindow'));
  windows.registerLate('CrystalGuideWindow', () => import('./guides/CrystalGuideWindow'));
  windows.registerLate('FeastMissionRulesWindow', () => import('./guides/FeastMissionRulesWindow'));
  windows.registerLate('GeneratorGuideWindow', () => import('./guides/GeneratorGuideWindow'));
  windows.registerLate('InstantWorkerGuideWindow', () => import('./guides/InstantWorkerGuideWindow'));
  windows.registerLate('MineGuideWindow', () => import('./guides/MineGuideWindow'));
  windows.registerLate('PurchaseBattlePassRulesWindow', () => import('./guides/PurchaseBattlePassRulesWindow'));
  windows.registerLate('WandsGuideWindow', () => import('./guides/WandsGuideWindow'));

  // The framework's reward windows can't import units: this is how they draw and pay them.
  rewardsInGame.createUnitImage = getUnitImage;
  rewardsInGame.nameUnit = (unit) => Game.currentGame?.unitsLibrary.getUnitName(unit) ?? '';
  rewardsInGame.createLight = () => {
    const light = new Spine('@merge#json#prize_shining_json');
    light.setIdle('idle');
    return light;
  };
  rewardsInGame.pay = payInGame;
  rewardsInGame.payEnergy = (amount, from) =>
    Game.currentGame?.addReward('energy', amount, from, { beginScale: PASS_ENERGY_SCALE, withoutDelta: true });
}
