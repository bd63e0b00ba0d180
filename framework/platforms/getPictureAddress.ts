import { quarvel } from '../quarvel';

/** Where a portal finds one of our pictures for a post. */
export function getPictureAddress(path = ''): string {
  const { deployment } = quarvel.config;
  return new URL(path.split('?')[0]!, deployment ? `${deployment}/` : location.href).href;
}
