/**
 * Knows whether the player has touched the game since the end of the start. Until then the game changes only by itself,
 * which must not make this copy of the progress look newer than the server's.
 */
export const playerActivity = { hasPlayed: false };
