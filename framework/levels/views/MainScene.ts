import type { Step } from '../../flow/Metha';
import { SideBarView } from '../../hud/views/SideBarView';
import { quarvel } from '../../quarvel';
import { FixedWidthScene } from '../../ui/scene/FixedWidthScene';
import { getSceneSize } from '../../ui/scene/getSceneSize';
import { ToolbarView } from '../toolbar/views/ToolbarView';

/** Change of the scene's width, as a fraction, that needs no new layout. */
const SMALL_CHANGE = 0.15;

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

  /** Recreates the scene for a new shape. Small changes, such as a browser's toolbar appearing, only scale it. */
  override onChangeSize({ force = false } = {}): void {
    const { wideMode } = quarvel;
    const { mode } = wideMode;
    wideMode.refresh();
    const stretch = getSceneSize().width / this.scene.width;
    const isReshaped = !this.replacing && (wideMode.mode !== mode || Math.abs(stretch - 1) > SMALL_CHANGE);
    super.onChangeSize({ force: force || isReshaped });
  }

  /** Closes the game where the page offers that. */
  override closeAction(): void {
    (window as { closeApplication?: () => void }).closeApplication?.();
  }
}
