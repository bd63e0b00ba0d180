import { device } from '../../core/platform/device';
import { findSource } from '../../core/platform/sources';
import type { Placement } from '../../flow/placements/Placement';
import { quarvel } from '../../quarvel';

export const mapPlacements = (): Placement[] => [
  {
    name: 'animatePassLevel',
    at: ['FREE_FOCUS_MAIN'],
    priority: -2,
    filter: () => Boolean(quarvel.playButton?.passedLevel),
    action: () => quarvel.playButton!.animatePassLevel(),
  },
  {
    name: 'nativeInstall',
    at: ['FREE_FOCUS_MAIN'],
    priority: 3,
    interval: '5 day',
    filter: () => {
      const { config, windows } = quarvel;
      const { noStoreLinks, noAppOffer } = findSource();
      const isPhonePage = !config.isNative && device.isMobile && !noStoreLinks && !noAppOffer;
      return config.type === 'match3' && isPhonePage && windows.isRegistered('NativeInstallWindow');
    },
    action: () => quarvel.metha.openWindow({ focus: 'NativeInstallWindow' }, 'NativeInstallWindow'),
  },
];
