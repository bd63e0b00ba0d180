import { appVisibility } from '../core/platform/appVisibility';
import { device } from '../core/platform/device';
import { quarvel } from '../quarvel';
import { Settings } from './Settings';

const INTERVAL = 500;
const SAMPLES = 15;
const HIGHEST = 60;
/** Position of the decisive sample in the sorted list, as a fraction: a single slow sample is ignored. */
const RANK = 0.1;
const SWITCH_TO_LOW = 40;

/** Measures the frame rate in the first seconds of a level and selects the frame-rate mode. */
export class FPS {
  private interval?: ReturnType<typeof setInterval>;
  private samples: number[] = [];

  /** `countFrames` returns the number of frames drawn since the start. */
  constructor(private readonly countFrames: () => number) {
    // A hidden page draws nothing, which would count as slow.
    appVisibility.on('hide', () => this.stop());
  }

  run(episode: number, level: number): void {
    if (this.interval !== undefined) return;
    this.samples = [];
    let before = this.countFrames();
    this.interval = setInterval(() => {
      if (this.samples.length === SAMPLES) {
        this.stop();
        this.report(episode, level);
        return;
      }
      const frames = this.countFrames();
      this.samples.push(Math.min(HIGHEST, Math.round((1000 * (frames - before)) / INTERVAL)));
      before = frames;
    }, INTERVAL);
  }

  private stop(): void {
    clearInterval(this.interval);
    this.interval = undefined;
  }

  private report(episode: number, level: number): void {
    const fps = this.samples.sort((a, b) => a - b)[Math.floor(SAMPLES * RANK)]!;
    const { settings, eventLogger } = quarvel;
    console.log(`SAVE FPS: ${fps}`);
    if (!device.isIos && settings.fpsMode === Settings.FPS_MODE_AUTO) {
      const isSlow = fps <= SWITCH_TO_LOW;
      console.log(`Auto switch to ${isSlow ? 'low' : 'high'} fps mode!`);
      settings.setFpsMode(isSlow ? Settings.FPS_MODE_LOW : Settings.FPS_MODE_HIGH);
    }
    eventLogger.logEvent('level_fps', { episode, level, fps });
  }
}
