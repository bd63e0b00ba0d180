import {
  call,
  delay,
  type Node,
  type ParticleDescription,
  ParticleSystem,
  removeSelf,
  sequence,
} from '../../../engine';
import { noop } from '../../core/noop';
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

  /** Stops the emission. Existing particles continue for a while. */
  stop(callback: () => void = noop): void {
    this.target = undefined;
    this.autoRemoveWhenEmpty = true;
    this.stopEmitting();
    this.runAction(sequence(delay(fadeOutTime), call(callback), removeSelf()));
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
