import type { SideBarIconConfig } from '../../hud/SideBarIcon';
import { quarvel } from '../../quarvel';

export const dailyLevelIcon: SideBarIconConfig = {
  name: 'DailyLevelIcon',
  window: 'LevelStartWindow',
  open: (next) => quarvel.dailyLevel!.start(next),
  focus: 'DailyLevel',
  isAvailable: () => Boolean(quarvel.dailyLevel?.isActive()),
  getState: () => ({ picture: '@mission_icons#json#daily_level_json', attention: true }),
};
