import type { PageConfig } from '../../core/config/Config';

/** How a platform behaves today. */
export interface Mood {
  /** It says no to whatever it is asked. */
  refuses: boolean;
  /** It says nothing at all. */
  isSilent?: boolean;
  /** What it was asked to show to the player or his friends. */
  shown: unknown[];
}

/** A platform as small as a test needs it: one player, "1", whose friend "2" plays too. */
export interface FakeKit {
  source: string;
  /** The platform's entries in the settings of the build. */
  build?: PageConfig['platforms'];
  /** What the platform adds to the page's address. */
  query?: string;
  /** Its page or app brings the kit; the game needn't load one. */
  isInPage?: boolean;
  /** What its kit puts into the page. */
  createGlobals(mood: Mood): Record<string, unknown>;
  /** What its script does besides. */
  run?(): void;
  player: { id: string; token: string };
  /** How the game names the friend. */
  friends: string[];
  /** What the platform has shown after a request to the friend, and after a post. Missing where it can do neither. */
  shown?: unknown[];
}

/** A kit that has come but never answers: whatever it is asked, it does nothing, and its promises are never kept. */
export const silence: unknown = new Proxy(class {}, {
  get: (_target, name) => (name === Symbol.toPrimitive ? undefined : silence),
  apply: () => silence,
  construct: () => silence as object,
});
