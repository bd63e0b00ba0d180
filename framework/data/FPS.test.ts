import { afterEach, expect, test, vi } from 'vitest';
import { appVisibility } from '../core/platform/appVisibility';
import { quarvel } from '../quarvel';
import { FPS } from './FPS';
import { Settings } from './Settings';
import { makeServices } from './testing/makeServices';

const { FPS_MODE_AUTO: AUTO, FPS_MODE_HIGH: HIGH, FPS_MODE_LOW: LOW } = Settings;

afterEach(() => {
  vi.unstubAllGlobals();
});

test.each([
  { slowMoments: 1, fps: 56, mode: AUTO, becomes: HIGH },
  { slowMoments: 2, fps: 8, mode: AUTO, becomes: LOW },
  { slowMoments: 2, fps: 8, mode: HIGH, becomes: HIGH },
])(
  "$slowMoments slow samples report $fps fps and set mode $becomes; a hidden page isn't measured",
  ({ slowMoments, fps, mode, becomes }) => {
    vi.stubGlobal('navigator', { userAgent: '' });
    const { eventLogger } = makeServices();
    const setFpsMode = (chosen: number) => Object.assign(quarvel.settings, { fpsMode: chosen });
    Object.assign(quarvel.settings, { fpsMode: mode, setFpsMode });
    let frames = 0;
    const probe = new FPS(() => frames);
    probe.run(0, 3);
    for (let moment = 0; moment < 16; moment++) {
      frames += moment < slowMoments ? 4 : 28;
      vi.advanceTimersByTime(500);
    }
    expect(eventLogger.logEvent).toHaveBeenCalledExactlyOnceWith('level_fps', { episode: 0, level: 3, fps });
    expect(quarvel.settings.fpsMode).toBe(becomes);

    probe.run(0, 4);
    appVisibility.setHidden(true);
    vi.advanceTimersByTime(9000);
    appVisibility.setHidden(false);
    expect(eventLogger.logEvent).toHaveBeenCalledOnce();
  },
);
