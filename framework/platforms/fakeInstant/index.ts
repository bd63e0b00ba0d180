import { createVideoAds } from '../createVideoAds';
import { FakePayments } from '../FakePayments';
import type { Platform } from '../Platform';
import { FakeInstant } from './FakeInstant';

export const platform: Platform = {
  createSocial: () => new FakeInstant(),
  createPayments: () => new FakePayments(),
  createAds: createVideoAds,
};
