import type { Platform } from '../Platform';
import { SPMobage } from './SPMobage';
import { showFooter } from './views/showFooter';
import { showStartScreen } from './views/showStartScreen';

export const platform: Platform = {
  createSocial: () => Object.assign(new SPMobage(), { showFooter, showStartScreen }),
};
