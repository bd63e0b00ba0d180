import { EventEmitter } from '../EventEmitter';

/** Knows whether the page is hidden. The start connects it to the page's events. */
class AppVisibility extends EventEmitter<{ show: []; hide: [] }> {
  hidden = false;

  setHidden(hidden: boolean): void {
    if (hidden === this.hidden) return;
    this.hidden = hidden;
    this.trigger(hidden ? 'hide' : 'show');
  }
}

export const appVisibility = new AppVisibility();
