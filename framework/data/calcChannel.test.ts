import { afterEach, expect, test, vi } from 'vitest';
import { calcChannel, readArrival } from './calcChannel';
import { makeServices } from './testing/makeServices';

afterEach(() => {
  vi.unstubAllGlobals();
});

const once = encodeURIComponent('channel=summer&promo=gift');
const twice = encodeURIComponent(once);

test.each([
  { search: '?channel=summer', channel: 'summer' },
  { search: `?custom_args=${once}`, channel: 'summer', arrival: { channel: 'summer', promo: 'gift' } },
  { search: `?custom_args=${twice}&session_key=1`, channel: 'summer', arrival: { channel: 'summer', promo: 'gift' } },
  { search: '?custom_args=payment&channel=summer', channel: 'summer', arrival: { payment: '' } },
  { source: 'web_vk', search: '?hash=friend&channel=summer&access_token=1&sign=2&viewer_id=3', channel: 'friend' },
  { source: 'web_mm', search: '?sig=1', referrer: 'https://portal/?channel=summer', channel: 'summer', arrival: {} },
])('finds the channel of $source in $search', ({ source = 'facebook', search, referrer, channel, arrival }) => {
  makeServices().config.source = source;
  vi.stubGlobal('location', { search });
  vi.stubGlobal('document', { referrer });
  expect(calcChannel()).toBe(channel);
  if (arrival) expect(readArrival()).toEqual(arrival);
  expect(JSON.stringify(readArrival())).not.toMatch(/token|sig|key/);
});
