import type { Platform } from '../Platform';
import { FotoStrana } from './FotoStrana';

export const platform: Platform = { createSocial: () => new FotoStrana() };
