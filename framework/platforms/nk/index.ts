import type { Platform } from '../Platform';
import { NK } from './NK';
import { NKPayments } from './NKPayments';

export const platform: Platform = { createSocial: () => new NK(), createPayments: () => new NKPayments() };
