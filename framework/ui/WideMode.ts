import { director } from '../../engine';
import { SIZES } from '../core/styles/SIZES';

/** The shape of the screen. Style values can be lists with one value for each mode. */
export class WideMode {
  static readonly VERTICAL = 0;
  static readonly SQUARE = 1;
  static readonly HORIZONTAL = 2;

  mode: 0 | 1 | 2 = WideMode.VERTICAL;

  constructor() {
    this.refresh();
  }

  isHorizontal(): boolean {
    return this.mode === WideMode.HORIZONTAL;
  }

  /** Updates the mode. Existing views aren't notified. */
  refresh(): void {
    const { width } = director.size;
    const { SQUARE_MODE_WIDTH, HORIZONTAL_MODE_WIDTH, SCENE_HORIZONTAL_WIDTH } = SIZES;
    const isHorizontal = HORIZONTAL_MODE_WIDTH ? width > HORIZONTAL_MODE_WIDTH : width === SCENE_HORIZONTAL_WIDTH;
    if (isHorizontal) this.mode = WideMode.HORIZONTAL;
    else this.mode = width > SQUARE_MODE_WIDTH ? WideMode.SQUARE : WideMode.VERTICAL;
  }
}
