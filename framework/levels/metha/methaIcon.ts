import type { SideBarIconConfig } from '../../hud/SideBarIcon';
import { quarvel } from '../../quarvel';
import type { BuildingGame } from './BuildingGame';

/** Side bar icon that opens the map of buildings from a plain main scene. */
export const methaIcon: SideBarIconConfig = {
  name: 'MethaIcon',
  window: 'NoMainMethaScene',
  focus: 'gotoMetha',
  isAvailable: () => quarvel.metha.withSimpleMain(),
  getState: () => ({
    picture: '@sidebar#json#metha_icon_json',
    attention: (quarvel.metha.getMainObject() as Partial<BuildingGame>).needsAttention?.(),
  }),
};
