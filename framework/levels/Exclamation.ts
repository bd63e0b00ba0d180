import { Node } from '../../engine';

/** Praises the player in the middle of the screen. The merge game binds it to its scene and never says a word. */
export class Exclamation {
  /** The game whose moves are praised. */
  game?: unknown;

  setGame(game: unknown): void {
    this.game = game;
  }

  /** The game is over. */
  disable(): void {
    this.game = undefined;
  }

  /** Where the praise appears. */
  createView(): Node {
    const view = new Node();
    view.setContentSize(600, 200);
    return view;
  }
}
