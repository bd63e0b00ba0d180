/** Answers for a game without competitions: played games aren't compared. */
export class CompetitionStatistics {
  onGameStarted(_game: unknown): void {}
}
