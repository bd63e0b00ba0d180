import type { Platform } from '../Platform';
import { FacebookPayments } from './FacebookPayments';
import { Html5 } from './Html5';

export const platform: Platform = { createSocial: () => new Html5(), createPayments: () => new FacebookPayments() };
