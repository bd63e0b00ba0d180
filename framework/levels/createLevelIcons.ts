import { offerIcons } from '../ads/offerIcons';
import { SideBarIcon } from '../hud/SideBarIcon';
import { BonusWorldLockedIcon } from './bonusWorld/BonusWorldLockedIcon';
import { cupIcon } from './cup/cupIcon';
import { dailyLevelIcon } from './daily/dailyLevelIcon';
import { gameModelIcons } from './gameModelIcons';
import { methaIcon } from './metha/methaIcon';

/** Creates the side bar icons of games with levels, in their order. Missions add their own. */
export const createLevelIcons = (): SideBarIcon[] => [
  ...[
    ...[methaIcon, dailyLevelIcon, offerIcons.pack, offerIcons.piggyBank, offerIcons.subscription, cupIcon],
    ...gameModelIcons,
  ].map((config) => new SideBarIcon(config)),
  new BonusWorldLockedIcon(),
];
