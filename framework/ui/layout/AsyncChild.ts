import { Node } from '../../../engine';

/** Reserves a place in a layout for a node that is created later. */
export class AsyncChild extends Node {
  constructor() {
    super();
    this.setAnchorPoint(0.5, 0.5);
  }

  reshape(content: Node): void {
    this.setContentSize(content.width * content.scaleX, content.height * content.scaleY);
    this.put(content);
    if (this.alignment) this.setPositionRound(this.alignment);
    (this.parent as { reshape?(): void } | undefined)?.reshape?.();
  }
}
