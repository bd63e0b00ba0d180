import type { MenuBarItem } from './MenuBarItem';

/** The counters at the top of the screen, from left to right. Each scene shows some of them. */
export class MenuBar {
  constructor(readonly items: readonly MenuBarItem[]) {}

  /**
   * Returns the counters of the running scene, those that only windows show at the end. Starts these and stops the
   * others.
   */
  getSceneItems(): MenuBarItem[] {
    const items = this.items.filter((item) => {
      const isAvailable = item.isAvailableOnScene();
      if (isAvailable) item.init();
      else item.stop();
      return isAvailable;
    });
    return items.sort((one, other) => Number(one.isForWindows()) - Number(other.isForWindows()));
  }

  /** Stops the counters when a game ends. Those of windows go on: the player may still buy lives for another attempt. */
  stopItems(): void {
    for (const item of this.items) if (!item.isForWindows()) item.stop();
  }
}
