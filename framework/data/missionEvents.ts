/** Events that the `processEvent` of a mission's logic receives. */
export const missionEvents = {
  /** A level of a level game was won; with its `level`. */
  EVENT_LEVEL_FINISH: 0,
  /** Stars for the battle pass; with their `amount`. */
  EVENT_COLLECT_BATTLE_PASS_STARS: 1,
  /** A level starts; with its `level`. */
  EVENT_LEVEL_START: 2,
} as const;
