import { Environment } from '../../../core/Environment';
import type { Step } from '../../../flow/Metha';
import { quarvel } from '../../../quarvel';
import { FixedWidthScene } from '../../../ui/scene/FixedWidthScene';
import { addBuildingMap } from './addBuildingMap';

/** The map of buildings where the main scene is a plain one. The side bar opens it, and the corner button leaves it. */
export class NoMainMethaScene extends FixedWidthScene {
  private readonly controller = addBuildingMap(this);

  constructor() {
    super(Environment.SCENE_METHA);
  }

  protected override getBackgroundStyles(): false {
    return false;
  }

  protected override displayIntro(done: () => void): void {
    this.controller.displayIntro(done);
  }

  protected override getRefreshSceneActionOnChangeSize(): Step {
    return (next) => quarvel.scenes.open('NoMainMethaScene', [], next);
  }
}
