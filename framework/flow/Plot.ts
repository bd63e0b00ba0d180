import { quarvel } from '../quarvel';
import type { SceneClass } from '../ui/scene/SceneProxy';

/** Decides which scene comes when. A merge game has one that matters: the island. */
export class Plot {
  /** The scene that the game opens with, and what it is made with, without going there. */
  getFirstScene(): { scene: SceneClass; options: never[] } {
    return { scene: quarvel.metha.getMainScene(), options: [] };
  }

  /** Opens the first scene, for the flow that holds the focus. */
  onStartup(done: () => void): void {
    quarvel.metha.gotoMainScene(done);
  }
}
