import type { Platform } from '../Platform';
import { VK } from './VK';
import { VKPayments } from './VKPayments';

export const platform: Platform = { createSocial: () => new VK(), createPayments: () => new VKPayments() };
