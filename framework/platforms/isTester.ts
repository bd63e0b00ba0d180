import type { PlatformBlock } from '../core/config/platformBlocks';
import { quarvel } from '../quarvel';
import type { Social } from '../social/Social';

/** True when the build's settings for a platform name the player as a tester. */
export const isTester = (section?: PlatformBlock, social: Social = quarvel.social): boolean =>
  section?.testers?.includes(social.getUserID() ?? '') ?? false;
