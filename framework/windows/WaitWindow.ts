import { ColorLayer, delay, director, fadeIn, type Node, sequence, show } from '../../engine';
import { quarvel } from '../quarvel';
import { createSpinner, waitWindowStyle } from '../ui/window/createSpinner';
import { Window } from '../ui/window/Window';

/** Blocks the game while something has to finish. It is invisible during the first moments. */
export class WaitWindow extends Window {
  override readonly isAside = true;

  /** Skips the loading of late sheets, which other windows wait for. */
  protected override load(onSuccess: () => void, onFailure: () => void): void {
    quarvel.bundleLoader.loadBundles(this.bundles, { onSuccess, onFailure });
  }

  protected override onWindowLoaded(): void {
    const spinner: Node = createSpinner();
    if (quarvel.windows.isActive()) spinner.addChild(createShade(), -1);
    spinner.setCascadeOpacityEnabledRecursively(true);
    spinner.opacity = 0;
    spinner.visible = false;
    super.onWindowLoaded({
      sound: false,
      name: 'waitwindow',
      content: spinner,
      noBackground: true,
      closeButton: false,
      notCloseByTouchInShadow: true,
    });
    spinner.runAction(sequence(delay(waitWindowStyle.delay), show(), fadeIn(0.3)));
  }
}

/** Dims an open window behind, whose texts would be mixed with this one's. */
function createShade(): Node {
  const { width, height } = director.size;
  // Large enough for any orientation.
  const side = 2 * Math.max(width, height);
  const shade = new ColorLayer(0, side, side);
  shade.setAnchorPoint(0.5, 0.5);
  shade.opacity = waitWindowStyle.shade.opacity;
  return shade;
}
