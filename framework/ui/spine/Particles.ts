import {
  call,
  delay,
  type Node,
  type ParticleDescription,
  ParticleSystem,
  removeSelf,
  sequence,
} from '../../../engine';
import { getDocument } from '../../resources/documents';
import { processVirtualImage, processVirtualJson } from '../../resources/virtualLinks';

const fadeOutTime = 3;

/** A particle effect from a particle file. It can follow a node. */
export class Particles extends ParticleSystem {
  private target?: Node;

  /** Both are paths or links: of the particle file and of its texture. */
  constructor(json: string, texture: string) {
    const textureFileName = processVirtualImage(texture) as string;
    super({ ...getDocument<ParticleDescription>(processVirtualJson(json))!, textureFileName });
  }

  /** Stops the emission. Existing particles continue for a while; then the system calls back and is removed. */
  stop(callback?: () => void): void {
    this.target = undefined;
    // A removal with the last particle would cancel the callback.
    this.autoRemoveWhenEmpty = !callback;
    this.stopEmitting();
    this.runAction(
      sequence(
        delay(fadeOutTime),
        call(() => callback?.()),
        removeSelf(),
      ),
    );
  }

  /** Follows a node until it is removed. */
  followTarget(target: Node): void {
    this.positionType = 'relative';
    this.target = target;
    this.updateRelativePosition();
    target.registerCleanupCallback(() => {
      if (this.target === target) this.stop();
    });
  }

  override update(seconds: number): void {
    this.updateRelativePosition();
    super.update(seconds);
  }

  private updateRelativePosition(): void {
    if (!this.target?.parent || !this.parent) return;
    const { x, y } = this.getRelativeCoordinates(this.target);
    this.setPositionRound(x, y);
  }
}
