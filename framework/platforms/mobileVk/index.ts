import type { Platform } from '../Platform';
import { MobileVk } from './MobileVk';

export const platform: Platform = { createSocial: () => new MobileVk() };
