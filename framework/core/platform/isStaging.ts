import { quarvel } from '../../quarvel';
import { isLocalhost } from './isLocalhost';
import { isInsideApp } from './nativeBridges';

/** True on our test deployment, whose host name comes with the build. */
export const isStagingHost = (): boolean =>
  Boolean(quarvel.config.stagingHost) && location.host.includes(quarvel.config.stagingHost!);

/** True on published test pages: in debug mode, but not on a developer's machine. */
export const isStaging = (): boolean => quarvel.config.debugMode && !isInsideApp() && !isLocalhost();
