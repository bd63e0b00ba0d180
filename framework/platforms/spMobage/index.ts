import type { Platform } from '../Platform';
import { SPMobage } from './SPMobage';
import { SPMobagePayments } from './SPMobagePayments';
import { showFooter } from './views/showFooter';
import { showStartScreen } from './views/showStartScreen';

export const platform: Platform = {
  createSocial: () => Object.assign(new SPMobage(), { showFooter, showStartScreen }),
  createPayments: () => new SPMobagePayments(),
};
