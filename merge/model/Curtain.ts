/** Calls back when the player sees what has happened. Whatever counts has happened before. */
export type WhenSeen = (show: () => void) => void;

/** For what is seen the moment it happens. */
export const atOnce: WhenSeen = (show) => show();

/**
 * Hangs before a move that takes its time on the screen: the move is done and stored, the pictures, texts and lessons
 * that tell of it wait here until the curtain is lifted.
 */
export class Curtain {
  private waiting?: (() => void)[] = [];

  readonly whenSeen: WhenSeen = (show) => {
    if (this.waiting) this.waiting.push(show);
    else show();
  };

  lift(): void {
    const { waiting = [] } = this;
    this.waiting = undefined;
    for (const show of waiting) show();
  }
}
