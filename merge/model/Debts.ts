/**
 * What the player has earned while it still flies to its counter. Each debt is paid once: when the flight lands,
 * or at the latest when the game stops or the page is hidden. So no value hangs on a picture.
 */
export class Debts {
  private readonly open = new Set<() => void>();

  /** Gives the function that pays. */
  add(pay: () => void): () => void {
    const settle = () => {
      if (this.open.delete(settle)) pay();
    };
    this.open.add(settle);
    return settle;
  }

  settle(): void {
    for (const settle of [...this.open]) settle();
  }
}
