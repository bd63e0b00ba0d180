import type { Platform } from '../Platform';
import { MobileMyMailRu } from './MobileMyMailRu';
import { MobileMyMailRuPayments } from './MobileMyMailRuPayments';

export const platform: Platform = {
  createSocial: () => new MobileMyMailRu(),
  createPayments: () => new MobileMyMailRuPayments(),
};
