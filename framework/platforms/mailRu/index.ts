import type { Platform } from '../Platform';
import { MyMailRu } from './MyMailRu';

export const platform: Platform = { createSocial: () => new MyMailRu() };
