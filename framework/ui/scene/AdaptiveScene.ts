import { FixedWidthScene } from './FixedWidthScene';
import { getSceneOffsetY } from './getSceneOffsetY';

/** Base of scenes that place their nodes again after each change of the window. Other scenes are only scaled. */
export abstract class AdaptiveScene extends FixedWidthScene {
  /** Places the nodes for the size of `this.scene`. Subclasses also call it in their constructor. */
  protected abstract placeParts(): void;

  override onChangeSize(options?: { force?: boolean }): void {
    this.fitContent();
    // Before the base method emits the resize event: an open hint then finds its control in the new place.
    this.placeParts();
    super.onChangeSize(options);
  }

  /** Returns the height of the visible bands above and below the content: 0 except on narrow screens. */
  protected getBandHeight(): number {
    return Math.max(0, getSceneOffsetY(this.scene));
  }
}
