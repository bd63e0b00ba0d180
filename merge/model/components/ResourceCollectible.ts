import type { Unit } from '../Unit';
import { Buildable } from './Buildable';
import { Collectible } from './Collectible';
import { Upgradable } from './Upgradable';

/** Milliseconds that the item jumps to the castle. */
const JUMP = 500;

/** The finest item of a resource: a tap brings it to the scaffold or the castle of its kind. */
export class ResourceCollectible extends Collectible {
  override handleClick(): boolean {
    const target = Buildable.IsBuilt(this.unit) && this.getResourceTarget();
    if (!target) return false;
    this.collect(target);
    return true;
  }

  override handleTouchBegin(): boolean {
    return this.handleClick();
  }

  /** The building that takes the item now. */
  getResourceTarget(): Unit | undefined {
    return this.game.getTargetCastle(this.unit);
  }

  override collect(target = this.getResourceTarget()): void {
    this.leave();
    target?.findComponent(Upgradable)?.incProgress(JUMP);
  }
}
