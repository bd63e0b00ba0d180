/*
 * Builds the list of counters, each configured with its icon, its scenes and the window a click
 * opens. Values are functions, so a counter reads the current amount whenever it asks, not the one
 * at creation. Where a reward can still be flying, the value passes through withoutFlying, so that
 * the number doesn't run ahead of the animation. Plain counters hook into the model through
 * updater; the level and worker counters subscribe in their own listen methods.
 */
import { LivesMenuBarItem } from '../../../framework/hud/LivesMenuBarItem';
import { MenuBarItem } from '../../../framework/hud/MenuBarItem';
import { MenuBarWithTimeoutView } from '../../../framework/hud/views/MenuBarWithTimeoutView';
import { quarvel } from '../../../framework/quarvel';
import { Game, getGame } from '../../model/Game';
import type { FlightKind } from '../../model/Purse';
import { GameLevelMenuBarItem } from './GameLevelMenuBarItem';
import { MenuBarGameLevelView } from './MenuBarGameLevelView';
import { WorkersMenuBarItem } from './WorkersMenuBarItem';

const icon = (name: string) => `@menubar#frame#${name}`;
/** The amount without the part that is still flying to the counter. */
const withoutFlying = (kind: FlightKind, amount: number) => Game.currentGame?.flights.leaveOut(kind, amount) ?? amount;
/**
 * Scenes for counters that exist only in the merge game.
 */
const island = ['game'];

/** The counters of the merge game, from left to right. */
export const createMenuBarItems = (): MenuBarItem[] => [
  new GameLevelMenuBarItem({
    name: 'GameLevelItem',
    icon: icon('exp_png'),
    viewClass: MenuBarGameLevelView,
    availableOnScenes: island,
    value: () => withoutFlying('exp', quarvel.user.exp),
    deltaSound: '@collectible#url#exp_fly_finish_effect',
  }),
  new MenuBarItem({
    name: 'GoldItem',
    icon: icon('coin_png'),
    availableOnScenes: ['main', 'heroes', 'dailycup', 'metha', 'cardskins', 'bonusworld', 'slotmachine', 'game'],
    // This counter also appears on scenes without a merge game; withoutFlying then returns the
    // full amount.
    value: () => withoutFlying('rubies', quarvel.user.gold),
    updater: (onChange) => {
      // The user holds a single callback here, so assigning another one elsewhere would stop this
      // counter from updating.
      quarvel.user.onChangeGold = onChange;
    },
    onClickWindow: 'HardCurrencyShopWindow',
    lottery: true,
    // True when rewarded ads are not enabled, and also when the almostNoAds flag is set.
    needPayments: () => !quarvel.rewardedAdsManager.IsEnabled || quarvel.flags.almostNoAds,
    deltaSound: '@main#url#coins_effect',
  }),
  new LivesMenuBarItem(
    {
      name: 'LivesItem',
      icon: icon('life_png'),
      viewClass: MenuBarWithTimeoutView,
      availableOnScenes: ['main', 'metha', 'bonusworld', 'game'],
      value: () => withoutFlying('energy', quarvel.lives.amount),
      onClickWindow: 'LivesShopWindow',
      lottery: true,
      keepOpenWithWindow: 'MenuBarCoinsItem',
    },
    () => Game.currentGame?.energyLottery,
  ),
  new MenuBarItem({
    name: 'CoinsItem',
    icon: icon('merge_coin_png'),
    availableOnScenes: island,
    value: () => withoutFlying('coins', getGame().coins),
    // The updater reads getGame() when it is called, not when the list is built, and registers on
    // the game current at that moment.
    updater: (onChange) => {
      getGame().onChangeCoinsListener = onChange;
    },
    onClickWindow: 'SoftCurrencyShopWindow',
    keepOpenWithWindow: 'MenuBarGoldItem',
    deltaSound: '@collectible#url#coins_fly_finish_effect',
  }),
  new MenuBarItem({
    name: 'WandsItem',
    icon: icon('merge_wand_png'),
    availableOnScenes: island,
    value: () => withoutFlying('wands', getGame().wands),
    updater: (onChange) => {
      getGame().onChangeWandsListener = onChange;
    },
    onClickWindow: 'WandsGuideWindow',
    deltaSound: '@collectible#url#wand_fly_finish_effect',
  }),
  new WorkersMenuBarItem({
    name: 'WorkersItem',
    icon: icon('merge_worker_png'),
    viewClass: MenuBarWithTimeoutView,
    availableOnScenes: island,
    // Shows the free regular workers; the item itself supplies the total and the timer of a hired
    // one.
    value: () => getGame().workers.countRegularFree(),
    onClickWindow: 'BonusWorkerWindow',
    keepOpenWithWindow: 'MenuBarGoldItem',
  }),
];
