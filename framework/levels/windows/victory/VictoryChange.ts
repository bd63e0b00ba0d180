import { backOut, delay, ease, Node, scaleTo, sequence, show } from '../../../../engine';
import type { Window } from '../../../ui/window/Window';

/** A counter outside the levels that a victory has moved. The victory window shows those that are active. */
export abstract class VictoryChange {
  isActive(): boolean {
    return true;
  }

  /** Returns by how much the counter has moved. */
  calculateDelta(): number {
    return 0;
  }

  /** Adds the change's view to the victory window. */
  abstract createView(window: Window): VictoryChangeView;
}

/** Shows a change. A kind of change overrides `animateChange`, and `showUp` to appear in its own way. */
export abstract class VictoryChangeView extends Node {
  /** Appears after the rewards. */
  showUp(): void {
    this.visible = false;
    this.setScale(0);
    this.runAction(sequence(delay(2), show(), ease(scaleTo(0.6, 1), backOut)));
  }

  abstract animateChange(delta: number): void;
}
