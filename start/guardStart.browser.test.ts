import { expect, test, vi } from 'vitest';
import { resources } from '../engine';
import { quarvel } from '../framework/quarvel';
import { guardStart } from './guardStart';

test('an error during the start offers a reload only after the downloads, until the first scene appears', () => {
  vi.useFakeTimers();
  const isLoading = vi.spyOn(resources, 'isLoading').mockReturnValue(true);
  const readOffer = () => document.getElementById('startScreen')?.textContent;
  guardStart('a fault');
  vi.advanceTimersByTime(60_000);
  expect(readOffer()).toBeUndefined();
  isLoading.mockReturnValue(false);
  vi.advanceTimersByTime(10_000);
  expect(readOffer()).toContain('a fault');
  Object.assign(quarvel, { allInitialized: true, scenes: { isSceneShown: () => true } });
  vi.advanceTimersByTime(1000);
  expect(readOffer()).toBeUndefined();
  vi.useRealTimers();
});
