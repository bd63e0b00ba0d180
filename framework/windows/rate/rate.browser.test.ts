import { beforeEach, expect, test, vi } from 'vitest';
import { director } from '../../../engine';
import { finger } from '../../../engine/testing/startEngine';
import { nativeBridges } from '../../core/platform/nativeBridges';
import { DataLoader } from '../../data/DataLoader';
import { DataLoaderTypes } from '../../data/DataLoaderTypes';
import { quarvel } from '../../quarvel';
import { startToolkit } from '../../ui/testing/startToolkit';
import { followRating } from './followRating';
import { RateWindow } from './RateWindow';

const open = vi.spyOn(window, 'open').mockReturnValue(null);
const save = vi.spyOn(DataLoader, 'save').mockReturnValue();
const logEvent = vi.fn();

beforeEach(async () => {
  vi.spyOn(console, 'log').mockReturnValue();
  await startToolkit({ width: 1334, height: 750, bundles: ['game', 'ratewindow'] });
  const rate = { urls: { android: 'https://review' } };
  Object.assign(quarvel.config, { source: 'android', rate, dontLikeGameUrl: { default: 'https://feedback' } });
  Object.assign(quarvel, { eventLogger: { logEvent }, social: {} });
  for (const spy of [open, save, logEvent]) spy.mockClear();
});

test.each([
  { stars: 5, pages: ['https://review'], events: ['rate_send', 'rate_5'] },
  { stars: 5, review: 'ok', pages: [], events: ['rate_send', 'native_review_ok', 'rate_5'] },
  { stars: 5, review: 'no', pages: ['https://review'], events: ['rate_send', 'native_review_no', 'rate_5'] },
  { stars: 5, feedback: false, pages: ['https://review'], events: ['rate_send', 'yandex_review_false', 'rate_5'] },
  { stars: 4, pages: [], events: ['rate_4'] },
  { stars: 3, pages: ['https://feedback'], events: ['rate_3'] },
])("$stars stars with the store's answer $review and the platform's answer $feedback open $pages", (rating) => {
  const { stars, review, feedback, pages, events } = rating;
  const requestReview = () => quarvel.NativeReview!.onRequestReview(review!);
  nativeBridges.ReviewPlugin = review ? { requestReview } : undefined;
  if (feedback !== undefined) quarvel.social.requestReview = (callback) => callback(feedback);
  followRating(stars);
  expect(open.mock.calls.map(([page]) => page)).toEqual(pages);
  expect(logEvent.mock.calls.map(([name]) => name)).toEqual(events);
});

test("a drag over the stars doesn't rate, a tap does, and the question isn't repeated", () => {
  const window = quarvel.windows.open(RateWindow);
  for (let frame = 0; frame < 10; frame++) director.step(0.1);
  const place = (index: number) => {
    const star = window.stars!.children[index]!;
    return star.convertToWorldSpace({ x: star.width / 2, y: star.height / 2 });
  };
  const [second, fourth] = [place(1), place(3)];
  finger('down', second.x, second.y);
  finger('move', fourth.x, fourth.y);
  finger('up', fourth.x, fourth.y);
  expect([window.closed, logEvent.mock.calls]).toEqual([false, [['rate_window']]]);
  finger('down', fourth.x, fourth.y);
  finger('up', fourth.x, fourth.y);
  expect([window.closed, logEvent.mock.lastCall]).toEqual([true, ['rate_4']]);
  expect(save).toHaveBeenCalledExactlyOnceWith(DataLoaderTypes.RATED, true, { raw: true });
});
