/** Praises the player in the middle of the screen. The merge game binds it to its scene and never says a word. */
export class Exclamation {
  private game?: unknown;

  setGame(game: unknown): void {
    this.game = game;
  }

  /** The game is over. */
  stop(): void {
    this.game = undefined;
  }

  isEnabled(): boolean {
    return this.game !== undefined;
  }
}
