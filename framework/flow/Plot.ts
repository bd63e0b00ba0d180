import type { Level } from '../levels/episodes/Level';
import { quarvel } from '../quarvel';
import type { SceneClass } from '../ui/scene/SceneProxy';

/** Decides the order of the scenes. The merge game only has a first one. */
export class Plot {
  /** Returns the first scene and its constructor arguments. The loading screen waits for its bundles. */
  getFirstScene(): { scene: Pick<SceneClass, 'BUNDLES'>; options: readonly unknown[] } {
    return { scene: quarvel.metha.getMainScene(), options: [] };
  }

  /** True when the player can choose boosters before a level. */
  offersBoosters(): boolean {
    return false;
  }

  /** Opens the first scene. Call it while holding the focus. */
  onStartup(done: () => void): void {
    this.showMainScene(done);
  }

  /** Leaves a level, with everything that follows. Call it while holding the focus. */
  GameLeave(done: () => void, _options: { level: Level }): void {
    this.showMainScene(done);
  }

  /** Opens the main scene. Games with a story then play its next part. Call it while holding the focus. */
  showMainScene(done: () => void): void {
    quarvel.metha.gotoMainScene(done);
  }
}
