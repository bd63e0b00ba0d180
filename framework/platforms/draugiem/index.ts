import type { Platform } from '../Platform';
import { Draugiem } from './Draugiem';

export const platform: Platform = { createSocial: () => new Draugiem() };
