import { LivesMenuBarItem } from '../../hud/LivesMenuBarItem';
import { MenuBarItem } from '../../hud/MenuBarItem';
import { MenuBarWithTimeoutView } from '../../hud/views/MenuBarWithTimeoutView';
import { quarvel } from '../../quarvel';
import { GameCountDownItem } from '../game/GameCountDownItem';
import { GameCountDownView } from './GameCountDownView';

/** Creates the counters of gold and lives. Match-3 games hide them during a level, whose goals need the space. */
export const createLevelMenuBarItems = (): MenuBarItem[] => {
  const { config, lives, dailyCup } = quarvel;
  const { type, name } = config;
  const plusButton = name !== 'gumdrift';
  const aroundLevels = ['main', 'heroes', 'dailycup', 'metha', 'cardskins', 'bonusworld', 'slotmachine'];
  return [
    new MenuBarItem({
      name: 'GoldItem',
      icon: '@menubar#frame#coin_png',
      availableOnScenes: type === 'match3' ? aroundLevels : [...aroundLevels, 'game'],
      value: () => quarvel.user.gold,
      updater: (onChange) => {
        quarvel.user.onChangeGold = onChange;
      },
      onClickWindow: 'HardCurrencyShopWindow',
      plusButton,
      lottery: true,
      needPayments: () => !quarvel.rewardedAdsManager.IsEnabled || quarvel.flags.almostNoAds,
      deltaSound: '@main#url#coins_effect',
    }),
    ...(lives
      ? [
          new LivesMenuBarItem({
            name: 'LivesItem',
            icon: '@toolbar_items#frame#life_png',
            viewClass: MenuBarWithTimeoutView,
            availableOnScenes: ['main', 'metha', 'bonusworld', ...(dailyCup?.cupWithLives() ? ['dailycup'] : [])],
            value: () => quarvel.lives.amount,
            onClickWindow: 'LivesShopWindow',
            plusButton,
            lottery: true,
            keepOpenWithWindow: 'MenuBarGoldItem',
          }),
        ]
      : []),
    ...(type === 'board'
      ? [
          new GameCountDownItem({
            name: 'CryptexItem',
            icon: '@menubar#frame#cryptex_png',
            viewClass: GameCountDownView,
            find: ({ cryptex }) => cryptex,
            onClickWindow: 'CryptexWindow',
            force: { id: 28, text: 'messages:Cryptex.force' },
            helpButton: true,
            centerAlign: true,
          }),
        ]
      : []),
    new GameCountDownItem({
      name: 'BonusRoundTimerItem',
      animation: '@menubar#json#bound_round_timer_json',
      viewClass: GameCountDownView,
      find: ({ bonusRound }) => bonusRound,
      tooltip: 'messages:BonusRoundCountdownTooltip',
      centerAlign: true,
    }),
  ];
};
