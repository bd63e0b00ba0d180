import { Node } from '../../engine';

/** Stand-in: an empty view in the middle of the scene, where level games praise good moves. */
export class Exclamation {
  game?: unknown;

  setGame(game: unknown): void {
    this.game = game;
  }

  disable(): void {
    this.game = undefined;
  }

  createView(): Node {
    const view = new Node();
    view.setContentSize(600, 200);
    return view;
  }
}
