import type { Platform } from '../Platform';
import { Mobage } from './Mobage';
import { MobagePayments } from './MobagePayments';

export const platform: Platform = { createSocial: () => new Mobage(), createPayments: () => new MobagePayments() };
