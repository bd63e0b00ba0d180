import type { Platform } from '../Platform';
import { OK } from './OK';

export const platform: Platform = { createSocial: () => new OK() };
