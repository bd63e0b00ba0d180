import type { Build, PageConfig } from '../framework/core/config/Config';
import { getRequestParameters } from '../framework/core/platform/getRequestParameters';
import { version } from '../package.json';

declare global {
  interface Document {
    /** Settings of `build.json`, written into the page by the build or by hand. */
    ccConfig?: Build;
  }
}

/** Used when the page has no build record: no server, platform or payments. */
const standaloneBuild: Build = { source: 'vestora', isNative: true };

/** Settings of this page. `createConfig` adds those of the project. */
export const pageConfig: PageConfig = {
  version,
  projectName: 'hollowmere',
  frameRate: 60,
  // `?debug` in the URL: broken invariants throw, and energy refills within a minute.
  debugMode: import.meta.env.DEV && 'debug' in getRequestParameters(),
  ...(document.ccConfig ?? standaloneBuild),
};
