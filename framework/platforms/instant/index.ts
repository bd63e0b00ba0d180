import type { Platform } from '../Platform';
import { Instant } from './Instant';

export const platform: Platform = { createSocial: () => new Instant() };
