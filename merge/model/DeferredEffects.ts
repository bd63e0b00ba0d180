/** Runs a visible effect as soon as the player can see its cause; see `DeferredEffects`. */
export type WhenSeen = (show: () => void) => void;

/** Runs the effect immediately: for changes without an animation. */
export const atOnce: WhenSeen = (show) => show();

/**
 * Queues the visible effects of a move (hints, counters, tutorial steps) until its animation has ended. The model has
 * changed and been saved before, so closing the page during the animation loses nothing.
 *
 *     const effects = new DeferredEffects();
 *     game.merge(…);                                              // changes the island and saves
 *     game.gameEvent('merge', { affected }, effects.whenSeen);    // quests count the merge and save now …
 *     animate(() => effects.release());                           // … and show their progress after the animation
 */
export class DeferredEffects {
  /** Undefined once released: later effects run immediately. */
  private queue?: (() => void)[] = [];

  readonly whenSeen: WhenSeen = (show) => {
    if (this.queue) this.queue.push(show);
    else show();
  };

  release(): void {
    const { queue = [] } = this;
    this.queue = undefined;
    for (const show of queue) show();
  }
}
