import { director } from '../time/director';
import { Node } from './Node';

/** The root node of the screen, as large as the design. One scene is shown at a time. */
export class Scene extends Node {
  constructor() {
    super();
    this.fillScreen();
  }

  override onEnter(): void {
    // The screen may have turned since the scene was created.
    const { width, height } = director.size;
    if (width !== this.width || height !== this.height) this.onChangeSize();
    super.onEnter();
  }

  /** Called when the size of the window changes. */
  onChangeSize(): void {
    this.fillScreen();
  }

  private fillScreen(): void {
    this.setContentSize(director.size.width, director.size.height);
  }
}
