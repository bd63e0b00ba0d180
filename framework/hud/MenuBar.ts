import type { MenuBarItem } from './MenuBarItem';

/** The counters along the top of the screen, from left to right. Each scene shows those that matter there. */
export class MenuBar {
  constructor(readonly items: readonly MenuBarItem[]) {}

  /** Starts the counters of the running scene and stops the others. */
  getSceneItems(): MenuBarItem[] {
    return this.items.filter((item) => {
      const isAvailable = item.isAvailableOnScene();
      if (isAvailable) item.init();
      else item.stop();
      return isAvailable;
    });
  }

  stopItems(): void {
    for (const item of this.items) item.stop();
  }
}
