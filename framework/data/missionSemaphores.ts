/** Bits that describe what a mission uses. Two missions that share a bit can't run at the same time. */
export const missionSemaphores = {
  /** Every new level advances the mission. */
  SEMAPHORE_REGULAR: 1,
  /** The mission's currency is found inside the levels. */
  SEMAPHORE_SECOND: 2,
  SEMAPHORE_CUSTOM_LANTERN: 4,
  SEMAPHORE_CUSTOM_WARDROBE: 8,
  SEMAPHORE_CUSTOM_SALE: 16,
  SEMAPHORE_CUSTOM_BONUS_WORLD: 32,
} as const;
