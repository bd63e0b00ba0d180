import { createVideoAds } from '../createVideoAds';
import { FakePayments } from '../FakePayments';
import type { Platform } from '../Platform';
import { FakeFacebook } from './FakeFacebook';

export const platform: Platform = {
  createSocial: () => new FakeFacebook(),
  createPayments: () => new FakePayments(),
  createAds: createVideoAds,
};
