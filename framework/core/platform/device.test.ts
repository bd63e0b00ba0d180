import { expect, test, vi } from 'vitest';
import { device } from './device';

test.each([
  { userAgent: 'iPhone; CPU iPhone OS 17_0 like Mac OS X', maxTouchPoints: 5, isMobile: true, isIos: true },
  { userAgent: 'iPad; CPU OS 12_0 like Mac OS X', maxTouchPoints: 5, isMobile: true, isIos: true },
  { userAgent: 'Macintosh; Intel Mac OS X 10_15', maxTouchPoints: 5, isMobile: true, isIos: true },
  { userAgent: 'Macintosh; Intel Mac OS X 10_15', maxTouchPoints: 0, isMobile: false, isIos: false },
  { userAgent: 'Windows NT 10.0; Win64', maxTouchPoints: 10, isMobile: false, isIos: false },
])('recognises the device of $userAgent with $maxTouchPoints touch points', ({ isMobile, isIos, ...navigator }) => {
  vi.stubGlobal('navigator', navigator);
  expect([device.isMobile, device.isIos]).toEqual([isMobile, isIos]);
  vi.unstubAllGlobals();
});
