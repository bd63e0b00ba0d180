import type { Platform } from '../Platform';
import { MyMailRu } from './MyMailRu';
import { MyMailRuPayments } from './MyMailRuPayments';

export const platform: Platform = { createSocial: () => new MyMailRu(), createPayments: () => new MyMailRuPayments() };
