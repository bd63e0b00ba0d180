import { Node } from '../../../../engine';
import { popIn } from '../../../ui/effects/popIn';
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
    popIn(this, { delay: 2, duration: 0.6 });
  }

  abstract animateChange(delta: number): void;
}
