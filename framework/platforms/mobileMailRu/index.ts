import type { Platform } from '../Platform';
import { MobileMyMailRu } from './MobileMyMailRu';

export const platform: Platform = { createSocial: () => new MobileMyMailRu() };
