import type { Unit } from '../Unit';
import { Buildable } from './Buildable';
import { Collectible } from './Collectible';
import { Upgradable } from './Upgradable';

/** Duration of the item's jump to the building in milliseconds. */
const JUMP = 500;

/** The highest item of a resource. A tap moves it to the scaffold or castle of its kind. */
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

  /** Returns the building that needs the item. */
  getResourceTarget(): Unit | undefined {
    return this.game.getTargetCastle(this.unit);
  }

  override collect(target = this.getResourceTarget()): void {
    this.leave();
    target?.findComponent(Upgradable)?.incProgress(JUMP);
  }
}
