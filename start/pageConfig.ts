import type { PageConfig } from '../framework/core/config/Config';
import { getRequestParameters } from '../framework/core/getRequestParameters';
import { version } from '../package.json';

/**
 * What this page is: the merge game, made for one platform. A build for others changes it here; identifiers, addresses
 * and keys come with the build, in `settings`, `platforms` and `hosts`.
 */
export const pageConfig: PageConfig = {
  version,
  projectName: 'hollowmere',
  source: 'vestora',
  isNative: true,
  // Developers ask for it in the address: it is strict with mistakes and fills energy within a minute.
  debugMode: import.meta.env.DEV && 'debug' in getRequestParameters(),
  staticUrl: '',
  settings: {},
  platforms: {},
  hosts: {},
};
