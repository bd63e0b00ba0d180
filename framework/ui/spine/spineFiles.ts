import type { SkeletonFile } from '../../../engine';
import { toArray } from '../../core/toArray';
import { unique } from '../../core/unique';
import { quarvel } from '../../quarvel';
import { getDocument, installDocument } from '../../resources/documents';
import { isLinkLoaded, isVirtualLink, processVirtualJson } from '../../resources/virtualLinks';
import { jsonToBundle } from './jsonToBundle';
import { SpineSkins } from './SpineSkins';

type Skin = { name: string; attachments?: Record<string, unknown> };

const skinsOf = ({ skins = {} }: SkeletonFile): Skin[] =>
  Array.isArray(skins)
    ? (skins as Skin[])
    : Object.entries(skins).map(([name, attachments]) => ({ name, attachments }) as Skin);

/** Returns the path of the file that is really played: the season may replace it. */
export function dressed(json: string): string | undefined {
  return processVirtualJson(quarvel.skins?.getSlot('spine', { json }) ?? json);
}

/** Information about animation files that needs no figure. */
export const spineFiles = {
  /** Returns the bundles that contain these files. */
  listBundles(jsons: string | string[]): string[] {
    return unique(
      toArray(jsons)
        .map((json) => jsonToBundle[json]!)
        .filter(Boolean),
    );
  },

  isAnimationLoaded(json: string): boolean {
    if (isVirtualLink(json) && !isLinkLoaded(json)) return false;
    const bundle = jsonToBundle[dressed(json) ?? ''];
    return bundle !== undefined && quarvel.bundleLoader.isLoaded(bundle);
  },

  getSkeletonData(json: string): SkeletonFile | undefined {
    return getDocument<SkeletonFile>(processVirtualJson(json));
  },

  hasAnimation(name: string, json: string): boolean {
    return name in (spineFiles.getSkeletonData(json)?.animations ?? {});
  },

  getSkins(json: string): string[] {
    return skinsOf(spineFiles.getSkeletonData(json)!)
      .map(({ name }) => name)
      .filter((name) => name !== 'default');
  },

  /** Sets the skin of all figures that are created from this file later. */
  updateSkin(key: string, json: string, skin: string): void {
    SpineSkins[key] = { json: processVirtualJson(json)!, skin };
  },

  /** Removes a slot from all figures that are created from this file later. */
  removeSlot(json: string, slot: string): void {
    const path = dressed(json);
    const file = structuredClone(getDocument<SkeletonFile>(path));
    if (!path || !file) return;
    file.slots = file.slots?.filter(({ name }) => name !== slot);
    for (const { attachments } of skinsOf(file)) delete attachments?.[slot];
    for (const animation of Object.values(file.animations ?? {})) delete animation.slots?.[slot];
    installDocument(path, file);
  },
};
