/** Answers for a game without competitions: there is nobody to compete with. */
export class CompetitionPlayers {
  getAmount(): number {
    return 0;
  }
}
