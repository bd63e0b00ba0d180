import { vi } from 'vitest';
import { FakeStorage } from '../../../data/testing/FakeStorage';
import { makeServices } from '../../../data/testing/makeServices';
import { quarvel } from '../../../quarvel';
import { WebViewData } from '../WebViewData';
import { FakeApp, type Mood, type System } from './FakeApp';

/** Opens a page inside the app, up to the point where the game starts. */
export async function openApp(system: System, mood: Mood): Promise<FakeApp> {
  const app = new FakeApp(mood, system);
  vi.stubGlobal('localStorage', new FakeStorage());
  if (typeof window === 'undefined') vi.stubGlobal('window', globalThis);
  makeServices();
  Object.assign(quarvel, { user: { id: 'player', haveTmpId: () => false } });
  if (system === 'Android') return app;
  quarvel.webViewData = new WebViewData();
  const ready = new Promise<void>((resolve) => quarvel.webViewData!.init(resolve));
  vi.advanceTimersByTime(10_000);
  await ready;
  return app;
}
