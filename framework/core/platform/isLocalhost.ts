import { isInsideApp } from './nativeBridges';

/** True when the page comes from the developer's own machine or local network. */
export function isLocalhost(): boolean {
  if (typeof location === 'undefined' || isInsideApp()) return false;
  return ['localhost', '127.0.0.1'].includes(location.hostname) || location.hostname.startsWith('192.168.');
}
