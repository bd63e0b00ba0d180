import { quarvel } from '../quarvel';

/** The page comes from the developer's own machine or network. */
export function isLocalhost(): boolean {
  if (quarvel.config?.isNative || typeof location === 'undefined') return false;
  return ['localhost', '127.0.0.1'].includes(location.host) || location.host.startsWith('192.168.');
}
