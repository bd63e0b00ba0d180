/**
 * Music files hold a loop of whole seconds that continues this long beyond both of its ends, in seconds. Encoders and
 * browsers add silence to the ends of a file: so the player can loop one round that has none of it.
 */
export const LOOP_EDGE_SECONDS = 0.2;
