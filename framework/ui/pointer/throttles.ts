/** The least time between two calls of a handler, in milliseconds. */
export const throttles = {
  CLICK_THROTTLE: 500,
  /** For clicks that ask something of a platform; a slow platform may raise it. */
  SOCIAL_CLICK_THROTTLE: 500,
  DRAG_THROTTLE: 50,
};
