/** Stand-in: levels have no stars or scores. */
export class UserResult {
  getStarsForLevel(_episode: number | string, _level: number): number {
    return 0;
  }

  getScoresForLevel(_episode: number | string, _level: number): number {
    return 0;
  }
}
