import { EventEmitter } from '../EventEmitter';

/** Whether the player can see the game. The start connects it to the page; it tells "show" and "hide". */
class AppVisibility extends EventEmitter {
  hidden = false;

  setHidden(hidden: boolean): void {
    if (hidden === this.hidden) return;
    this.hidden = hidden;
    this.trigger(hidden ? 'hide' : 'show');
  }
}

export const appVisibility = new AppVisibility();
