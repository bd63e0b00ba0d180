import { throwAsync } from '../core/errors/throwAsync';
import { quarvel } from '../quarvel';
import { bundles, type ResourceItem } from './bundles';

/**
 * A virtual link such as "@digits#frame#digit_3" stands for a texture, document or sound that several bundles contain.
 * These functions find it in the bundle that is loaded. Other values are returned unchanged.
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

/** `useUnusedBundles` also finds sounds in bundles that were just released. */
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

/** Returns the names of the bundles that can contain what a link to this bundle names. */
const listTargets = (bundle: string): string[] => bundles[bundle]?.injectTo ?? [bundle];

/** True when a loaded bundle contains what the link names. */
export function isLinkLoaded(link: string): boolean {
  const { bundle, id } = parseVirtualLink(link);
  const target = listTargets(bundle).find((name) => quarvel.bundleLoader.isLoaded(name));
  const section = `${getVirtualLinkType(link)}s` as 'frames' | 'jsons' | 'urls';
  return target !== undefined && bundles[target]?.[section][id] !== undefined;
}

const reported = new Set<string>();

/** Reports a name that a loaded bundle lacks. One report is enough: a sound can play often. */
function reportOnce(message: string): void {
  if (reported.has(message)) return;
  reported.add(message);
  throwAsync(message);
}

function resolve(
  link: string,
  section: 'frames' | 'jsons' | 'urls',
  complaint: string,
  { useUnusedBundles = false } = {},
): ResourceItem | undefined {
  if (!isVirtualLink(link)) return link;
  const { bundle, id } = parseVirtualLink(link);
  const targets = listTargets(bundle);
  const { bundleLoader, config } = quarvel;
  const target =
    targets.find((name) => bundleLoader.isLoaded(name)) ??
    (useUnusedBundles ? targets.find((name) => bundleLoader.isUnused(name)) : undefined);
  const item = target && bundles[target]?.[section][id];
  if (item !== undefined) return item;
  const message = `${complaint} ${link} for bundle ${bundle}`;
  if (target) {
    reportOnce(message);
    return undefined;
  }
  const advice = `${message}, which isn't loaded`;
  console.log(advice);
  if (config.debugMode) throw new Error(advice);
  return undefined;
}
