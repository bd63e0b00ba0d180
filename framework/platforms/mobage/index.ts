import type { Platform } from '../Platform';
import { Mobage } from './Mobage';

export const platform: Platform = { createSocial: () => new Mobage() };
