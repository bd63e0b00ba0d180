import { quarvel } from '../quarvel';

/** Absolute URL of one of our images, for a portal's post. */
export function getPictureAddress(path = ''): string {
  const { deployment } = quarvel.config;
  return new URL(path.split('?')[0]!, deployment ? `${deployment}/` : location.href).href;
}
