import { Node } from '../../../engine';
import { Spine } from '../../../framework/ui/spine/Spine';

/** The light effect over a plant: a glimmer while the crop grows, a burst when it ripens, then a steady shine. */
export class GrowthView extends Node {
  private animation?: Spine;
  private burst?: Spine;

  /** With `isLit` false only the burst is shown. */
  constructor(private readonly isLit = true) {
    super();
  }

  /** Forgets a burst of light that still plays for the harvested crop, so that no steady shine follows it. */
  startGrowth(): void {
    this.burst = undefined;
    this.updateAnimation('growing');
  }

  completeGrowth(): void {
    const burst = this.addLight('ready');
    this.burst = burst;
    burst.setCompleteListenerRemove(() => {
      if (this.burst === burst) this.updateAnimation('ripe');
    });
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
