import type { Platform } from '../Platform';
import { Plinga } from './Plinga';

export const platform: Platform = { createSocial: () => new Plinga() };
