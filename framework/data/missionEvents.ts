/** What a mission is told of the game, through the `processEvent` of its logic. */
export const missionEvents = {
  /** A level of a level game has been won, with its `level`. */
  EVENT_LEVEL_FINISH: 0,
  /** Stars for the battle pass, with their `amount`. */
  EVENT_COLLECT_BATTLE_PASS_STARS: 1,
  /** A game begins, with its `level`. */
  EVENT_LEVEL_START: 2,
} as const;
