import type { Platform } from '../Platform';
import { NK } from './NK';

export const platform: Platform = { createSocial: () => new NK() };
