import { quarvel } from '../../quarvel';

/** Returns our server's URL with http: Mobage's pages use it, and its logins return to a URL registered that way. */
export const getHttpServer = (): string => (quarvel.config.deployment ?? '').replace('https', 'http');
