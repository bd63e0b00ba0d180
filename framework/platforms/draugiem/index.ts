import type { Platform } from '../Platform';
import { Draugiem } from './Draugiem';
import { DraugiemPayments } from './DraugiemPayments';

export const platform: Platform = { createSocial: () => new Draugiem(), createPayments: () => new DraugiemPayments() };
