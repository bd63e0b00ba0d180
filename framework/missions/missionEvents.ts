/** What a mission is told of the game. */
export const missionEvents = {
  /** Stars for the battle pass, with their `amount`. */
  EVENT_COLLECT_BATTLE_PASS_STARS: 1,
} as const;
