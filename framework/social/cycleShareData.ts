import { Messages } from '../core/Messages';
import { DataLoader } from '../data/DataLoader';
import { quarvel } from '../quarvel';
import { bundles } from '../resources/bundles';
import type { ShareData } from './Social';
import { shareStorageKey } from './shareStorageKey';

/** Texts and images for one occasion. */
interface ShareEntry {
  /**
   * Fields of a post or request. Values that begin with "messages:" are keys of texts. `needs` names a parameter without
   * which, or with 0, this record is left out.
   */
  texts: Record<string, string>[];
  /** Attachments for posts on VK. */
  vk?: string[];
  /** Images by language: keys in the bundle "share_pictures", or URLs relative to our static files. */
  [language: string]: Record<string, string>[] | string[] | undefined;
}

const PREFIX = 'messages:';

const pick = <T>(list: readonly T[] | undefined, index: number) => list?.[index % list.length];

/** Returns the data for the next post or request of an occasion, with the next text and image in turn. */
export function cycleShareData(occasion: string, parameters: Record<string, unknown> = {}): ShareData {
  const { bundleLoader, config, settings } = quarvel;
  const toReplace = { ...parameters, gameTitle: Messages.get(config.title ?? ''), gameName: config.name };
  const entry = bundleLoader.getJson<Record<string, ShareEntry>>('main', 'share_json')?.[occasion];
  if (!entry) return {};
  const index = nextIndex(occasion);
  const pictures = (entry[settings.language] ?? entry.en) as string[] | undefined;
  // Occasions without an image of their own show the first loading screen.
  const chosen = pick(pictures, index) ?? '';
  const urls = { ...bundles.loading_scene_backgrounds?.urls, ...bundles.share_pictures?.urls } as Record<
    string,
    string
  >;
  const picture = urls[chosen] ?? (chosen || urls.background);
  const data: Record<string, string | undefined> = { picture, vk: pick(entry.vk, index) };
  const texts = entry.texts.filter(({ needs }) => !needs || parameters[needs]);
  for (const [name, text] of Object.entries(pick(texts, index) ?? {})) {
    const filled = Messages.replace(text, toReplace);
    if (name === 'to') data.to = filled;
    else if (text.startsWith(PREFIX)) data[name] = Messages.get(filled, toReplace);
  }
  return data;
}

function nextIndex(occasion: string): number {
  const key = shareStorageKey(`${occasion}ShareId`);
  const last = DataLoader.load(key);
  const index = Number.isSafeInteger(last) ? (last as number) + 1 : Math.floor(Math.random() * 3);
  DataLoader.save(key, index);
  return index;
}
