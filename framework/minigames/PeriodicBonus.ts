/** Answers for a game without the periodic bonus: it never comes due. */
export class PeriodicBonus {
  isAvailable(): boolean {
    return false;
  }
}
