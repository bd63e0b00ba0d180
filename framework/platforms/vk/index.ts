import type { Platform } from '../Platform';
import { VK } from './VK';

export const platform: Platform = { createSocial: () => new VK() };
