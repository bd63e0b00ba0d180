import type { Step } from '../../flow/Metha';
import { SideBarView } from '../../hud/views/SideBarView';
import { quarvel } from '../../quarvel';
import { FixedWidthScene } from '../../ui/scene/FixedWidthScene';
import { ToolbarView } from '../toolbar/views/ToolbarView';
import { isReshaped } from './isReshaped';

/**
 * Base of the scenes between the levels, such as the map. It adds the controls at the edges, and recreates the scene
 * after a rotation of the device.
 */
export abstract class MainScene extends FixedWidthScene {
  /** Bundles of the controls. Every subclass needs them besides its own. */
  static readonly CONTROLS: readonly string[] = ['main', 'toolbar_items', 'mission_icons'];

  constructor() {
    super('main');
    const { environment, placements, user } = quarvel;
    const sideBar = new SideBarView({ silent: false });
    sideBar.setPositionRound(this.scene.width / 2, this.scene.height / 2);
    this.scene.addChild(sideBar, 1);
    this.downToolBar = new ToolbarView(this.scene);
    this.scene.addChild(this.downToolBar, 1);
    environment.levelNo = user.level;
    environment.episodeNo = user.episode;
    placements.run('INTERMEDIATE');
  }

  protected override getRefreshSceneActionOnChangeSize(): Step {
    return (next) => quarvel.plot.showMainScene(next);
  }

  override onChangeSize({ force = false } = {}): void {
    super.onChangeSize({ force: isReshaped(this) || force });
  }

  /** Closes the game where the page offers that. */
  override closeAction(): void {
    (window as { closeApplication?: () => void }).closeApplication?.();
  }
}
