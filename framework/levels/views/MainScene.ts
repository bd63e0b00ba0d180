import type { Step } from '../../flow/Metha';
import { SideBarView } from '../../hud/views/SideBarView';
import { quarvel } from '../../quarvel';
import { FixedWidthScene } from '../../ui/scene/FixedWidthScene';

/** Base of the scenes between the levels, such as their map. It is built again whenever the shape of the screen changes. */
export abstract class MainScene extends FixedWidthScene {
  constructor() {
    super('main');
    const { scene } = this;
    const { environment, placements, user } = quarvel;
    const sideBar = new SideBarView({ silent: false });
    sideBar.setPositionRound(scene.width / 2, scene.height / 2);
    scene.addChild(sideBar, 1);
    Object.assign(environment, { levelNo: user.level, episodeNo: user.episode });
    placements.runWhenFreeFocus('INTERMEDIATE');
  }

  protected override getRefreshSceneActionOnChangeSize(): Step {
    return (next) => quarvel.plot.showMainScene(next);
  }

  /** Closes the game where the page offers that. */
  override closeAction(): void {
    (window as { closeApplication?: () => void }).closeApplication?.();
  }
}
