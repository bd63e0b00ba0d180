import type { Platform } from '../Platform';
import { Html5 } from './Html5';

export const platform: Platform = { createSocial: () => new Html5() };
