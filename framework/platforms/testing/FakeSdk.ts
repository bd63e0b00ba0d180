import type { PageConfig } from '../../core/config/Config';

/** How the fake SDK responds. */
export interface Mood {
  /** All requests fail. */
  refuses: boolean;
  /** Nothing is ever answered. */
  isSilent?: boolean;
  /** Requests and posts that the SDK received. */
  shown: unknown[];
}

/** A fake platform with the player "1" and the friend "2". */
export interface FakeSdk {
  source: string;
  /** Settings of the build for the platform. */
  build?: PageConfig['platforms'];
  /** Query of the page's URL. */
  query?: string;
  /** True when the page or app includes the SDK, so that the game loads no script. */
  isInPage?: boolean;
  /** Creates the SDK's globals. */
  createGlobals(mood: Mood): Record<string, unknown>;
  /** Runs after the script has set the globals. */
  run?(): void;
  player: { id: string; token: string };
  /** Expected ids of the friends. */
  friends: string[];
  /** Troubles with the SDK in which the player is logged in all the same, because the page's URL identifies them. */
  harmless?: string[] | 'all';
  /** Expected requests and posts, after one of each. Missing where the platform supports neither. */
  shown?: unknown[];
}

/** Some SDKs report the result of a dialog twice; the game must act on it once. */
export function reportTwice(report: () => void): void {
  report();
  report();
}

/** An SDK that never answers: calls return the object itself, which never resolves as a promise. */
export const silence: unknown = new Proxy(class {}, {
  get: (_target, name) => (name === Symbol.toPrimitive ? undefined : silence),
  apply: () => silence,
  construct: () => silence as object,
});
