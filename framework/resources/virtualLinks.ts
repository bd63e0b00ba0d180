import { quarvel } from '../quarvel';
import { bundles, type ResourceItem } from './bundles';

/**
 * Some names stand for a picture, document or sound that several bundles carry: "@digits#frame#digit_3" is found in
 * whichever of them is loaded. These functions say what is behind such a link; anything else goes through unchanged.
 */
export function isVirtualLink(value: unknown): value is string {
  return typeof value === 'string' && value.startsWith('@');
}

export function parseVirtualLink(link: string): { bundle: string; id: string } {
  return { bundle: link.slice(1, link.indexOf('#')), id: link.slice(link.lastIndexOf('#') + 1) };
}

export function getVirtualLinkType(link: string): string | undefined {
  return link.split('#')[1];
}

export function processVirtualFrame(frame: string): string | undefined {
  return resolve(frame, 'frames', 'no frameId') as string | undefined;
}

export function processVirtualJson(path: string): string | undefined {
  return resolve(path, 'jsons', 'no json') as string | undefined;
}

/** A sound may still be found in a bundle that was released a moment ago. */
export function processVirtualUrl(
  url: ResourceItem,
  options: { useUnusedBundles?: boolean } = {},
): ResourceItem | undefined {
  return isVirtualLink(url) ? resolve(url, 'urls', 'no urlId', options) : url;
}

export function processVirtualImage(image: string): ResourceItem | undefined {
  if (!isVirtualLink(image)) return image;
  const type = getVirtualLinkType(image);
  if (type === 'frame') return processVirtualFrame(image);
  return type === 'url' ? processVirtualUrl(image) : undefined;
}

function resolve(
  link: string,
  section: 'frames' | 'jsons' | 'urls',
  complaint: string,
  { useUnusedBundles = false } = {},
): ResourceItem | undefined {
  if (!isVirtualLink(link)) return link;
  const { bundle, id } = parseVirtualLink(link);
  const targets = bundles[bundle]?.injectTo ?? [bundle];
  const { bundleLoader, config } = quarvel;
  const target =
    targets.find((name) => bundleLoader.isLoaded(name)) ??
    (useUnusedBundles ? targets.find((name) => bundleLoader.isUnused(name)) : undefined);
  if (target) return bundles[target]?.[section][id];
  const message = `${complaint} ${link} for bundle ${bundle}`;
  console.log(message);
  if (config.debugMode) throw new Error(message);
  return undefined;
}
