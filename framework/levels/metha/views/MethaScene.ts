import { MainScene } from '../../views/MainScene';
import { addBuildingMap } from './addBuildingMap';

/** The main scene of games with buildings around the levels. */
export class MethaScene extends MainScene {
  private readonly controller = addBuildingMap(this);

  protected override getBackgroundStyles(): false {
    return false;
  }

  protected override displayIntro(done: () => void): void {
    this.controller.displayIntro(done);
  }
}
