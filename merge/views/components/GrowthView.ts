import { Node } from '../../../engine';
import { Spine } from '../../../framework/ui/spine/Spine';

/** The light over a plant: it glimmers while the crop grows, bursts when it is ripe, and shines from then on. */
export class GrowthView extends Node {
  private animation?: Spine;

  /** Without `isLit` only the burst is seen. */
  constructor(private readonly isLit = true) {
    super();
  }

  startGrowth(): void {
    this.updateAnimation('growing');
  }

  completeGrowth(): void {
    const burst = this.addLight('ready');
    burst.setCompleteListenerRemove(() => this.updateAnimation('ripe'));
    burst.setAnimation(0, 'animation', false);
  }

  protected updateAnimation(light: 'growing' | 'ripe'): void {
    this.animation?.removeFromParent();
    this.animation = undefined;
    if (!this.isLit) return;
    this.animation = this.addLight(light);
    this.animation.setIdle('animation');
  }

  private addLight(light: 'growing' | 'ready' | 'ripe'): Spine {
    const spine = new Spine(`@fruit#json#fruit_${light}_json`);
    this.addChild(spine);
    return spine;
  }
}
