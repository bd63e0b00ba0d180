/** Slightly less than 1/30 second, so that a beat takes two frames at 60 frames a second. */
const LENGTH = 0.0325;
/** Beats in a quarter of a second. */
const STRONG = 8;

/**
 * Scenery is updated 30 times a second, all of it in the same frame. The frames between cost almost nothing while the
 * player only watches, which saves the phone's battery.
 */
export const beat = {
  /** True in frames that update scenery. */
  isNow: true,
  count: 0,
  time: 0,

  /** True when this beat also updates scenery outside the canvas, because it may move into view. */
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
