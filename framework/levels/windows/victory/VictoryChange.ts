import { backOut, delay, ease, Node, scaleTo, sequence, show } from '../../../../engine';
import type { Window } from '../../../ui/window/Window';

/** A change outside the level after a victory, such as a longer win streak. The victory window shows active ones. */
export abstract class VictoryChange {
  isActive(): boolean {
    return true;
  }

  /** Returns the difference to the value before the victory. */
  calculateDelta(): number {
    return 0;
  }

  /** Adds the change's view to the victory window. */
  abstract createView(window: Window): VictoryChangeView;
}

/** Base of the views of changes. Subclasses override `animateChange`, and `showUp` for another way to appear. */
export abstract class VictoryChangeView extends Node {
  /** Appears after the rewards. */
  showUp(): void {
    this.visible = false;
    this.setScale(0);
    this.runAction(sequence(delay(2), show(), ease(scaleTo(0.6, 1), backOut)));
  }

  abstract animateChange(delta: number): void;
}
