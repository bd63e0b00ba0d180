import { device } from '../../../core/platform/device';
import { Availables } from '../../../data/Availables';
import { quarvel } from '../../../quarvel';
import { canRate } from '../canRate';
import { FREE_FOCUS, type Placement } from '../Placement';

const isMerge = () => quarvel.config.type === 'merge';
const isApplePhone = () => quarvel.config.isNative && device.isIos;

/** Logins, ratings and connection checks of platforms and apps. */
export const askForPlatform = (): Placement[] => [
  ...offerShortcut(),
  {
    name: 'nativeCheckConnection',
    at: ['FREE_FOCUS_MAIN'],
    interval: '7 days',
    filter: () => {
      const { config, social, user } = quarvel;
      const rule = isMerge() ? { episode: 0, level: 5 } : { episode: 1, level: 2 };
      return config.isNative && !social.isLoggedIn() && user.checkAvailable(rule);
    },
    action: () => {
      const { metha, social } = quarvel;
      metha.display({ focus: 'nativeCheckConnection', action: (next) => social.checkConnection(next, next) });
    },
  },
  {
    name: 'mergeRateWindow',
    at: FREE_FOCUS,
    filter: () => {
      const { config, flags, social, windows } = quarvel;
      const isRatedThere = config.isNative || Boolean(social.requestReview);
      return isMerge() && isRatedThere && !flags.norest && windows.isRegistered('RateWindow') && canRate();
    },
    action: () => quarvel.metha.openWindow({ focus: 'nativePlacementRate' }, 'RateWindow'),
  },
  {
    name: 'loginPlacementCheckConnection',
    at: FREE_FOCUS,
    filter: () => quarvel.social.wantsLoginNow(),
    action: () => quarvel.social.checkConnection(),
  },
  {
    name: 'appleRestore',
    at: ['FREE_FOCUS_MAIN'],
    interval: '1 month',
    filter: () => {
      const { payments, subscription } = quarvel;
      return Boolean(isApplePhone() && subscription && !subscription.isActive() && payments.restore);
    },
    action: () => quarvel.payments.restore?.(),
  },
  {
    name: 'appleBuyStoreProduct',
    at: FREE_FOCUS,
    filter: () => isApplePhone() && Boolean(quarvel.payments.storeProductName),
    action: () => quarvel.payments.buyStoreProduct?.(),
  },
];

/** After a victory, offers a link to the game on the home screen or in the platform's menu. */
function offerShortcut(): Placement[] {
  let isWanted = false;
  return [
    {
      name: 'createShortcut',
      at: FREE_FOCUS,
      interval: '10 minutes',
      filter: () => isWanted,
      action: () => {
        isWanted = false;
        quarvel.social.createShortcut?.();
      },
    },
    {
      name: 'addShortcut',
      at: ['VICTORY'],
      interval: '10 minutes',
      filter: () => Boolean(quarvel.social.createShortcut) && quarvel.user.checkAvailable(Availables.CREATE_SHORTCUT),
      action: () => {
        isWanted = true;
      },
    },
  ];
}
