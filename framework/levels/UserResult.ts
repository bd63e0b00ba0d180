/** Answers for a game whose levels give no stars. */
export class UserResult {
  getStarsForLevel(_episode: number | string, _level: number): number {
    return 0;
  }

  getScoresForLevel(_episode: number | string, _level: number): number {
    return 0;
  }
}
