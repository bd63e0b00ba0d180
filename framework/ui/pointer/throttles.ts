/** Shortest time between two calls of a handler, in milliseconds. */
export const throttles = {
  CLICK_THROTTLE: 500,
  /** For clicks that call a platform. Slow platforms can increase it. */
  SOCIAL_CLICK_THROTTLE: 500,
  DRAG_THROTTLE: 50,
};
