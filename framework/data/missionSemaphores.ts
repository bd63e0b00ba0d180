/** What a mission is about, as bits: two running missions never share one. */
export const missionSemaphores = {
  /** Advanced by every new level. */
  SEMAPHORE_REGULAR: 1,
  /** Its currency is found inside the levels. */
  SEMAPHORE_SECOND: 2,
  SEMAPHORE_CUSTOM_LANTERN: 4,
  SEMAPHORE_CUSTOM_WARDROBE: 8,
  SEMAPHORE_CUSTOM_SALE: 16,
  SEMAPHORE_CUSTOM_BONUS_WORLD: 32,
} as const;
