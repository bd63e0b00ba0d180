import { Spine } from '../../../ui/spine/Spine';

/** Glow behind the gun while the mouse is over it. A game locks it while the player aims. */
export class GunHoverAnimation extends Spine {
  private isLocked = false;

  on(): void {
    this.setCompleteListener();
    this.setAnimationAndIdleAfter('on', 'idle');
  }

  off(): void {
    if (this.isLocked || !this.visible) return;
    this.setAnimation(0, 'off');
    this.setCompleteListenerOnce(() => {
      this.visible = false;
    });
  }

  lock(): void {
    this.isLocked = true;
  }

  unlock(): void {
    this.isLocked = false;
  }

  forceOff(): void {
    this.unlock();
    this.off();
  }
}
