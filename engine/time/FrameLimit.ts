/** Screens keep their rate roughly: a frame that comes this much later than wanted still counts as on time. */
const TOLERANCE = 1.05;

/**
 * Limits the frames per second. It draws every second, third … frame of a fast screen, so motion stays even, and every
 * frame of a screen that isn't twice as fast as wanted.
 */
export class FrameLimit {
  private readonly longestWait: number;
  private lastDrawn = 0;
  private lastFrame = 0;
  private lastInterval = 0;

  constructor(frameRate = Number.POSITIVE_INFINITY) {
    this.longestWait = (TOLERANCE * 1000) / frameRate;
  }

  /** Call it for each frame of the screen. Returns true when the frame must be drawn, as the next would be too late. */
  isDue(now: number): boolean {
    const interval = now - this.lastFrame;
    // A frame that is late shortens the interval after it.
    const next = now + Math.max(interval, this.lastInterval);
    this.lastFrame = now;
    this.lastInterval = interval;
    if (next - this.lastDrawn <= this.longestWait) return false;
    this.lastDrawn = now;
    return true;
  }
}
