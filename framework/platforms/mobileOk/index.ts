import type { Platform } from '../Platform';
import { MobileOK } from './MobileOK';

export const platform: Platform = { createSocial: () => new MobileOK() };
