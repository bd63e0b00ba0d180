import type { Platform } from '../Platform';
import { Xsolla } from './Xsolla';

export const platform: Platform = { createSocial: () => new Xsolla() };
