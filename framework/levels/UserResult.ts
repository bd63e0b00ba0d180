/** Stand-in: levels have no stars or scores. `LevelResults` replaces it in games that keep them. */
export class UserResult {
  getStarsForLevel(_episode: number | string, _level: number): number {
    return 0;
  }

  getScoresForLevel(_episode: number | string, _level: number): number {
    return 0;
  }

  /** Keeps the result of a won level where it is the player's best. */
  updateLevel(_episode: number | string, _level: number, _result: { score: number; stars: number }): void {}

  getInfo(): unknown {
    return undefined;
  }

  updateInfo(_info: unknown): void {}
}
