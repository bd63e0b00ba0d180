import type { Platform } from '../Platform';
import { SelectSocial } from './SelectSocial';

export const platform: Platform = { createSocial: () => new SelectSocial() };
