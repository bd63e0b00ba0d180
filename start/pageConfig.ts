import type { Build, PageConfig } from '../framework/core/config/Config';
import { getRequestParameters } from '../framework/core/platform/getRequestParameters';
import { version } from '../package.json';

declare global {
  interface Document {
    /** Written into the page from `build.json`, or by whoever publishes the page. */
    ccConfig?: Build;
  }
}

/** Who names no build gets the game that needs nobody: no server, no platform, nothing to buy. */
const onItsOwn: Build = { source: 'vestora', isNative: true };

/** What this page is, before it is joined with what we know of its project. */
export const pageConfig: PageConfig = {
  version,
  projectName: 'hollowmere',
  // Developers ask for it in the address: it is strict with mistakes and fills energy within a minute.
  debugMode: import.meta.env.DEV && 'debug' in getRequestParameters(),
  ...(document.ccConfig ?? onItsOwn),
};
