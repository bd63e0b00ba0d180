import { gameHas } from '../../core/config/features';
import { LivesMenuBarItem } from '../../hud/LivesMenuBarItem';
import { MenuBarItem } from '../../hud/MenuBarItem';
import { MenuBarWithTimeoutView } from '../../hud/views/MenuBarWithTimeoutView';
import { quarvel } from '../../quarvel';
import { GameCountDownItem } from '../game/GameCountDownItem';
import type { BuildingGame } from '../metha/BuildingGame';
import { GameCountDownView } from './GameCountDownView';

const SCENES = ['main', 'heroes', 'dailycup', 'metha', 'cardskins', 'bonusworld', 'slotmachine', 'game'];

/** Creates the counters of games with levels, from left to right. */
export function createLevelMenuBarItems(): MenuBarItem[] {
  const { config, heroes, lives, metha } = quarvel;
  const buildings = metha.mainObject as Partial<BuildingGame>;
  return [
    createGoldItem(),
    ...(lives ? [createLivesItem()] : []),
    ...(buildings.stars === undefined ? [] : [createStarsItem(buildings)]),
    ...(heroes ? [createExpItem()] : []),
    ...(['board', 'differences'].includes(config.type) ? [createCryptexItem()] : []),
    createBonusRoundItem(),
  ];
}

/** Match-3 games show the gold only with windows during a level, whose goals need the space. */
const createGoldItem = () =>
  new MenuBarItem({
    name: 'GoldItem',
    icon: '@menubar#frame#coin_png',
    availableOnScenes: SCENES,
    onlyWithWindowsOn: quarvel.config.type === 'match3' ? ['game'] : [],
    value: () => quarvel.user.gold,
    updater: (onChange) => {
      quarvel.user.onChangeGold = onChange;
    },
    onClickWindow: 'HardCurrencyShopWindow',
    plusButton: !gameHas('noPlusButtons'),
    lottery: true,
    needPayments: () => !quarvel.rewardedAdsManager.IsEnabled || quarvel.flags.almostNoAds,
    deltaSound: '@main#url#coins_effect',
  });

const createLivesItem = () =>
  new LivesMenuBarItem({
    name: 'LivesItem',
    icon: '@toolbar_items#frame#life_png',
    viewClass: MenuBarWithTimeoutView,
    availableOnScenes: ['main', 'metha', 'bonusworld', ...(quarvel.dailyCup?.cupWithLives() ? ['dailycup'] : [])],
    value: () => quarvel.lives.amount,
    onClickWindow: 'LivesShopWindow',
    plusButton: !gameHas('noPlusButtons'),
    lottery: true,
    keepOpenWithWindow: 'MenuBarGoldItem',
  });

const createStarsItem = (game: Partial<BuildingGame>) =>
  new MenuBarItem({
    name: 'MethaStarsItem',
    icon: '@menubar#frame#menubar_metha_stars',
    availableOnScenes: ['metha', 'main'],
    value: () => game.stars ?? 0,
    updater: (onChange) => {
      game.onChangeStars = onChange;
    },
    onClickWindow: game.rulesWindow,
    plusButton: !gameHas('noPlusButtons'),
  });

/** The experience that upgrades heroes. */
const createExpItem = () =>
  new MenuBarItem({
    name: 'ExpItem',
    icon: '@menubar#frame#exp_png',
    availableOnScenes: ['heroes'],
    value: () => quarvel.user.exp,
    updater: (onChange) => {
      quarvel.user.onChangeExpListeners.expview = onChange;
    },
    onClickWindow: 'ExpInfoWindow',
    plusButton: !gameHas('noPlusButtons'),
    lottery: true,
    needPayments: () => true,
  });

/** The time for the riddle of a word game or a game of differences. */
const createCryptexItem = () =>
  new GameCountDownItem({
    name: 'CryptexItem',
    icon: '@menubar#frame#cryptex_png',
    viewClass: GameCountDownView,
    find: ({ cryptex }) => cryptex,
    onClickWindow: 'CryptexWindow',
    helpButton: true,
    centerAlign: true,
  });

const createBonusRoundItem = () =>
  new GameCountDownItem({
    name: 'BonusRoundTimerItem',
    animation: '@menubar#json#bound_round_timer_json',
    viewClass: GameCountDownView,
    find: ({ bonusRound }) => bonusRound,
    tooltip: 'messages:BonusRoundCountdownTooltip',
    centerAlign: true,
  });
