import type { SceneClass } from './flow/Metha';

/**
 * What is asked of services that are still being built. Whoever delivers one moves the type in `quarvel.ts` to his
 * class and takes the record out of here; the file goes with its last record.
 */

export interface AwaitedScenes {
  /** Goes to another scene behind the curtain; for who holds the focus. */
  replaceScene(scene: unknown, callback?: () => void): void;
  isLoaderScene(): boolean;
  /** One of our scenes runs, so that windows have a place. */
  isSceneShown(): boolean;
  onAllWindowsClosed?(): void;
}

export interface AwaitedPlot {
  /** The scene that the game opens with, and what it is made with, without going there. */
  getFirstScene(): { scene: SceneClass; options: never[] };
  /** Opens it; for who holds the focus. */
  onStartup(next: () => void): void;
}

export interface AwaitedNotification {
  /** Shows a passing notice: a text or its key. */
  create(text: string): void;
}

export interface AwaitedSkins {
  /** The bundle of the season, if there is one. */
  getBundle(): string | undefined;
  getSlot<T>(name: string, options?: object): T | undefined;
}

export interface AwaitedForces {
  onceForceClosed?: () => void;
  isShown(id: number): boolean;
  isRunningForce(): boolean;
  closeRunningForce(): void;
}

export interface AwaitedPlacements {
  run(kind: string): void;
}

export interface AwaitedBar {
  refreshAllIcons(): void;
  resetByClassName(name: string): void;
}

export interface AwaitedMenuBar {
  stopItems(): void;
}
