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

/** Sparks and dust as a particle file describes them. They can follow something that moves. */
export class Particles extends ParticleSystem {
  private target?: Node;

  /** Both are paths or links: of the description, and of the picture. */
  constructor(json: string, texture: string) {
    const textureFileName = processVirtualImage(texture) as string;
    super({ ...getDocument<ParticleDescription>(processVirtualJson(json))!, textureFileName });
  }

  /** Sends out no more; what flies goes on for a while. */
  stop(callback: () => void = noop): void {
    this.target = undefined;
    this.autoRemoveWhenEmpty = true;
    this.stopEmitting();
    this.runAction(sequence(delay(fadeOutTime), call(callback), removeSelf()));
  }

  /** Stays with a node until that one is gone. */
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
