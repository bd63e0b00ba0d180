import { director } from '../time/director';
import { Node } from './Node';

/** What fills the whole screen; one at a time is shown. It is as large as the design. */
export class Scene extends Node {
  constructor() {
    super();
    this.fillScreen();
  }

  override onEnter(): void {
    // The screen may have turned since the scene was made.
    const { width, height } = director.size;
    if (width !== this.width || height !== this.height) this.onChangeSize();
    super.onEnter();
  }

  /** The window or its shape has changed. */
  onChangeSize(): void {
    this.fillScreen();
  }

  private fillScreen(): void {
    this.setContentSize(director.size.width, director.size.height);
  }
}
