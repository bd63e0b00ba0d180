import { MainScene } from '../../views/MainScene';
import { listMapBundles } from '../listMapBundles';
import { addBuildingMap } from './addBuildingMap';

/** The main scene of games with buildings around the levels. */
export class MethaScene extends MainScene {
  static override readonly BUNDLES = (): readonly string[] => [...MainScene.CONTROLS, ...listMapBundles()];

  private readonly controller = addBuildingMap(this);

  protected override getBackgroundStyles(): false {
    return false;
  }

  protected override displayIntro(done: () => void): void {
    this.controller.displayIntro(done);
  }
}
