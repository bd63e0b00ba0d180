import { quarvel } from '../../quarvel';
import { lacks } from './sources';

/** Some platforms let no game speak with a server of its own, and a build that knows no server's address has none. */
export const hasServer = (): boolean => quarvel.config.deployment !== undefined && !lacks('norest');
