import { quarvel } from '../quarvel';

/** Where a portal finds one of our pictures for a post. */
export function getPictureAddress(path = ''): string {
  return `${quarvel.config.deployment ?? ''}${path.split('?')[0]}`;
}
