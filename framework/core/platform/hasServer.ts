import { quarvel } from '../../quarvel';
import { lacks } from './sources';

/** False when the build has no server URL, or when the platform allows games no server of their own. */
export const hasServer = (): boolean => quarvel.config.deployment !== undefined && !lacks('norest');
