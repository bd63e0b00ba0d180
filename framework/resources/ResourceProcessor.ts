import { unique } from '../core/unique';
import { quarvel } from '../quarvel';
import { type BundleEntry, bundles, type ResourceItem } from './bundles';
import { isVirtualLink } from './virtualLinks';

/** Prepares the table of bundles for this device and lists those that the start needs. */
export const ResourceProcessor = {
  /** Adds the server's URL to the paths of files that aren't beside the page. */
  addStaticUrl(): void {
    const { staticUrl: root = '', isNative } = quarvel.config;
    const externalRoot = root.replace('html5-staging', 'external-staging').replace('html5', 'external');
    for (const entry of Object.values(bundles) as BundleEntry[]) {
      if (!isNative) addRoot(entry, root);
      else if (entry.external) addExternalRoot(entry, externalRoot);
      for (const [key, item] of Object.entries(entry.urls)) if (isSheetText(item)) entry.jsons[key] = item;
    }
  },

  /** Fills in the resolution in all paths. */
  selectResolution(id: string): void {
    for (const entry of Object.values(bundles))
      for (const section of [entry!.urls, entry!.jsons, entry!.frames] as Record<string, ResourceItem>[])
        for (const [key, item] of Object.entries(section))
          if (typeof item === 'string') section[key] = item.replace('/%r/', `/${id}/`);
  },

  /** Lists the bundles that the loading screen waits for. */
  calcProbablyNeed(): string[] {
    const { config, settings, plot, bundleLoader } = quarvel;
    const { scene, options } = plot.getFirstScene();
    const names = ['main', 'transition', 'reward_icons', `language_${settings.language}`];
    names.push(...bundleLoader.getClassBundles(scene, ...(options as never[])));
    if (bundleLoader.lateSheets.areMissing()) names.push('first');
    if (config.debugMode) names.push('dev_resources');
    return unique(names).filter((name) => bundles[name] && !bundles[name].noCache);
  },
};

function addRoot({ urls, jsons }: BundleEntry, root: string): void {
  for (const [key, item] of Object.entries(urls)) urls[key] = addPrefix(item, root);
  // Only documents with a file of their own are downloaded. The others are found by their path in a packed file.
  for (const [key, path] of Object.entries(jsons)) {
    const isLevels = key === 'levels' && path.endsWith('.json') && 'levels' in urls;
    if (isLevels || isSheetText(path)) jsons[key] = addPrefix(path, root) as string;
  }
}

/** A phone app contains all files but the images of external bundles. */
function addExternalRoot({ urls }: BundleEntry, root: string): void {
  for (const [key, item] of Object.entries(urls))
    if (typeof item === 'string' && /\.(png|jpg)$/.test(item)) urls[key] = addPrefix(item, root);
}

const isSheetText = (item: ResourceItem): item is string => typeof item === 'string' && /\.(plist|atlas)$/.test(item);

function addPrefix(item: ResourceItem, prefix: string): ResourceItem {
  if (!prefix) return item;
  if (typeof item === 'string') return item.includes(prefix) || isVirtualLink(item) ? item : prefix + item;
  if (item.type !== 'font') return item;
  return { ...item, srcs: item.srcs.map((path) => addPrefix(path, prefix) as string) };
}
