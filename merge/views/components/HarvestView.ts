import { Node } from '../../../engine';
import { Spine } from '../../../framework/ui/spine/Spine';

/** The sign on a building that gives prizes regularly. It shows waiting, then blinks when a prize is ready. */
export class HarvestView extends Node {
  private animation?: Spine;

  protected build(dy = 0): void {
    if (this.animation) return;
    this.animation = new Spine('@castle#json#castle_animation_json');
    this.animation.setPosition(0, dy);
    this.addChild(this.animation);
  }

  protected startWait(): void {
    this.animation?.setCompleteListener();
    this.animation?.setAnimation(0, 'animation', true);
  }

  protected completeWait(): void {
    this.animation?.setCompleteListener();
    this.animation?.setAnimationAndIdleAfter('blink', 'ready');
  }
}
