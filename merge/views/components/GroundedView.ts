import { fadeOut, removeSelf, Sprite, sequence } from '../../../engine';
import type { Grounded } from '../../model/components/Grounded';
import { getGame } from '../../model/Game';

/** The bare ground under a source that was there from the start. It is drawn in the ground layer, below all units. */
export class GroundedView extends Sprite {
  static getImage(x: number, y: number): string {
    return getGame().map.getTerrainFrames(x, y).grounded_bg!;
  }

  private isLeaving = false;

  constructor(grounded: Grounded) {
    const { x, y } = grounded.unit;
    super(GroundedView.getImage(x, y));
    grounded.remove = (silent) => this.leave(silent);
  }

  /** A second call doesn't interrupt the fade-out. */
  private leave(silent = false): void {
    if (this.isLeaving) return;
    this.isLeaving = true;
    if (silent) this.removeFromParent();
    else this.runAction(sequence(fadeOut(0.5), removeSelf()));
  }
}
