/** A little less than a thirtieth of a second, so that screens of 60 frames a second keep step. */
const LENGTH = 0.0325;

/**
 * Scenery moves thirty times a second, all of it in the same frame. So the frames between cost next to nothing while
 * the player only looks, and a phone stays cool.
 */
export const beat = {
  /** Whether this frame is one in which scenery moves. */
  isNow: true,
  time: 0,

  step(seconds: number): void {
    beat.time += seconds;
    beat.isNow = beat.time >= LENGTH;
    if (beat.isNow) beat.time = 0;
  },
};
