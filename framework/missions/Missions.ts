/** The kinds of missions that can run. No mission is part of the game yet. */
export const Missions = {
  initialize(): void {},
};
