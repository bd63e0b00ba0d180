/** A little less than a thirtieth of a second, so that screens of 60 frames a second keep step. */
const LENGTH = 0.0325;
/** So many beats are a quarter of a second. */
const STRONG = 8;

/**
 * Scenery moves thirty times a second, all of it in the same frame. So the frames between cost next to nothing while
 * the player only looks, and a phone stays cool.
 */
export const beat = {
  /** Whether this frame is one in which scenery moves. */
  isNow: true,
  count: 0,
  time: 0,

  /** Whether scenery outside the canvas moves with this beat too: it may come in by itself. */
  get isStrong(): boolean {
    return beat.count % STRONG === 0;
  },

  step(seconds: number): void {
    beat.time += seconds;
    beat.isNow = beat.time >= LENGTH;
    if (!beat.isNow) return;
    beat.time = 0;
    beat.count++;
  },
};
