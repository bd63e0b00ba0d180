import type { Platform } from '../Platform';
import { Xsolla } from './Xsolla';
import { XsollaPayments } from './XsollaPayments';

export const platform: Platform = { createSocial: () => new Xsolla(), createPayments: () => new XsollaPayments() };
