import { Messages } from '../core/Messages';
import type { SideBarIconConfig } from '../hud/SideBarIcon';
import { quarvel } from '../quarvel';
import { levelForces } from './levelForces';

/** Side bar icons of models that only some games have. */
export const gameModelIcons: SideBarIconConfig[] = [
  {
    name: 'HeroesIcon',
    window: 'HeroesScene',
    focus: 'HeroesSceneFromIcon',
    control: ['toolbar', 'sidebar'],
    isAvailable: () => Boolean(quarvel.heroes?.isAvailable({ future: true })),
    getTipData: () => quarvel.heroes!.getUnlockLevel(),
    force: levelForces.HEROES_AVAILABLE,
    getState: () => {
      const heroes = quarvel.heroes!;
      const picture = '@sidebar#json#heroes_icon_json';
      if (heroes.isAvailable()) return { picture, attention: heroes.canUpgrade() };
      const title = Messages.get('IconLocked.TextDefault', { levelNo: heroes.getUnlockLevel() });
      return { picture, title, locked: true };
    },
  },
  {
    name: 'CardSkinsIcon',
    window: 'CardSkinsScene',
    focus: 'CardSkinsSceneFromIcon',
    control: ['toolbar', 'sidebar'],
    isAvailable: () => Boolean(quarvel.cardSkins?.isAvailable()),
    getState: () => ({ picture: '@sidebar#json#card_skin_icon_json' }),
  },
  {
    name: 'StarChestIcon',
    window: 'StarChestWindow',
    open: (next) => {
      const window = quarvel.starChest!.locked ? 'LockedStarChestWindow' : 'StarChestWindow';
      quarvel.metha.showWindow(window)(next);
    },
    focus: 'StarChestWindow',
    isAvailable: () => quarvel.starChest !== undefined,
    getState: () => {
      const { stars, GOAL_AMOUNT } = quarvel.starChest!;
      const picture = '@sidebar#json#star_chest_icon_json';
      return { picture, title: `${stars}/${GOAL_AMOUNT}`, attention: stars >= GOAL_AMOUNT };
    },
  },
];
