import { Messages } from '../core/Messages';
import { DataLoader } from '../data/DataLoader';
import { quarvel } from '../quarvel';
import { bundles } from '../resources/bundles';
import type { ShareData } from './Social';

/** What there is to tell on one occasion. */
interface ShareEntry {
  /** Fields of a post or a request: those that begin with "messages:" are keys of texts. */
  texts: Record<string, string>[];
  /** Attachments of posts on VK's walls. */
  vk?: string[];
  /** Pictures by language, below the address of our static files. */
  [language: string]: Record<string, string>[] | string[] | undefined;
}

const PREFIX = 'messages:';

const pick = <T>(list: readonly T[] | undefined, index: number) => list?.[index % list.length];

/** What the player's next post or request says: each time another text and picture of the occasion. */
export function cycleShareData(occasion: string, parameters: Record<string, unknown> = {}): ShareData {
  const { bundleLoader, config, settings } = quarvel;
  const toReplace = { ...parameters, gameTitle: Messages.get(config.title ?? ''), gameName: config.name };
  const entry = bundleLoader.getJson<Record<string, ShareEntry>>('main', 'share_json')?.[occasion];
  if (!entry) return {};
  const index = nextIndex(occasion);
  const pictures = (entry[settings.language] ?? entry.en) as string[] | undefined;
  // An occasion without a picture of its own shows the game as a new player sees it.
  const picture = pick(pictures, index) ?? (bundles.loading_scene_backgrounds?.urls.background as string);
  const data: Record<string, string | undefined> = { picture, vk: pick(entry.vk, index) };
  for (const [name, text] of Object.entries(pick(entry.texts, index) ?? {})) {
    const filled = Messages.replace(text, toReplace);
    if (name === 'to') data.to = filled;
    else if (text.startsWith(PREFIX)) data[name] = Messages.get(filled, toReplace);
  }
  return data;
}

function nextIndex(occasion: string): number {
  const key = `${quarvel.config.prefix}${quarvel.social.getLocalStoragePreffix()}_${occasion}ShareId`;
  const last = DataLoader.load(key);
  const index = Number.isSafeInteger(last) ? (last as number) + 1 : Math.floor(Math.random() * 3);
  DataLoader.save(key, index);
  return index;
}
