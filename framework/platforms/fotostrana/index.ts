import type { Platform } from '../Platform';
import { FotoStrana } from './FotoStrana';
import { FotoStranaPayments } from './FotoStranaPayments';

export const platform: Platform = {
  createSocial: () => new FotoStrana(),
  createPayments: () => new FotoStranaPayments(),
};
