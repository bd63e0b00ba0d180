import { waitNoMore } from '../core/time/waitNoMore';
import type { SideBarIconConfig } from '../hud/SideBarIcon';
import { quarvel } from '../quarvel';

/** Longest wait for the state of the subscription before its window opens. */
const LONGEST_RELOAD_MS = 1000;

const animation = (name: string) => `@sidebar#json#${name}_json`;

/** Side bar icons of what is sold for money. Each game takes those that it sells. */
export const offerIcons = {
  pack: {
    name: 'PackIcon',
    window: 'PackWindow',
    focus: 'PackWindow',
    control: ['MenuBarGoldItem', 'MenuBarLivesItem', 'MenuBarCoinsItem', 'MenuBarWandsItem', 'MenuBarWorkersItem'],
    isAvailable: () => quarvel.packManager.isAvailable(),
    getState: () => ({
      picture: animation(['pack_icon', 'pack1_icon', 'pack2_icon'][quarvel.packManager.get()!.stage]!),
      lottery: true,
    }),
  },
  subscription: {
    name: 'SubscriptionIcon',
    window: 'SubscriptionWindow',
    focus: 'SubscriptionWindow',
    /** Reloads the subscription first: it may have been cancelled or renewed in the store. */
    open: (next: () => void) => {
      const show = waitNoMore(LONGEST_RELOAD_MS, () => quarvel.metha.showWindow('SubscriptionWindow')(next));
      void quarvel.subscription!.reload().then(show);
    },
    // A subscriber can be a new player on this device. The images of the icons come during the first lesson.
    isAvailable: () => quarvel.user.getProgress() > 0 && Boolean(quarvel.subscription?.isAvailable()),
    getState: () => {
      const subscription = quarvel.subscription!;
      const isReady = subscription.isRewardReady();
      return {
        picture: animation('premium_icon'),
        lottery: isReady,
        attention: isReady,
        leftTime: isReady ? undefined : subscription.getLeftTime(),
      };
    },
  },
  piggyBank: {
    name: 'PiggyBankIcon',
    window: 'PiggyBankWindow',
    focus: 'PiggyBankWindow',
    control: 'MenuBarGoldItem',
    /** The offer can end while its icon is still visible. */
    open: (next: () => void) => {
      const { metha, piggyBank } = quarvel;
      if (piggyBank.getLeftTime() > 0) metha.showWindow('PiggyBankWindow')(next);
      else next();
    },
    isAvailable: () => quarvel.piggyBank.isActive(),
    getState: () => ({
      picture: animation('piggy_bank_icon'),
      attention: quarvel.piggyBank.isFull(),
      leftTime: quarvel.piggyBank.getLeftTime(),
    }),
  },
} satisfies Record<string, SideBarIconConfig>;
