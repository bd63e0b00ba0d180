import { readFileSync } from 'node:fs';
import { basename } from 'node:path';
import sharp from 'sharp';
import { drawnFile } from './drawPictures';
import { encodeSound } from './encodeSound';
import { hashOf } from './hash';
import type { JoinedBundle, JoinedPicture, JoinedSound } from './JoinedBundle';
import type { ManifestEntry } from './Manifest';
import type { Output } from './Output';
import { packSkeleton, type SkeletonData } from './packSkeleton';
import { packSheet } from './Sheet';

/** Writes the files of a bundle and returns its manifest entry. */
export async function packBundle(bundle: JoinedBundle, output: Output): Promise<ManifestEntry> {
  const { name, pictures } = bundle;
  const images = makeAll(bundle.images, (key, image) => packImage(name, key, image, output));
  const sounds = makeAll(bundle.sounds, (key, sound) => packSound(key, sound, output));
  const entry: Required<Pick<ManifestEntry, 'urls' | 'jsons' | 'frames'>> = { urls: {}, jsons: {}, frames: {} };
  // Members of the packed document. The game installs each under its path in `jsons`. There is no file, so this path
  // needs no hash against old copies.
  const documents: Record<string, unknown> = {};

  const parts = new Set<string>();
  for (const [key, skeleton] of bundle.skeletons) {
    documents[key] = packSkeleton(key, skeleton.data() as SkeletonData, pictures, ({ frame }) => parts.add(frame));
  }
  for (const [key, make] of bundle.jsons) documents[key] = make();
  for (const key of Object.keys(documents)) entry.jsons[key] = `${name}/high/jsons/${key}.json`;

  if (pictures.size) {
    const sheet = await packSheet(name, [...pictures.values()], parts, output);
    entry.urls.png = `${sheet.path}.png`;
    entry.jsons.plist = `${sheet.path}.plist`;
    documents.plist = sheet.plist;
    if (parts.size) {
      entry.jsons.atlas = `${sheet.path}.atlas`;
      documents.atlas = sheet.atlas;
    }
    for (const [key, { frame, hidden }] of pictures) if (!hidden) entry.frames[key] = `#${frame}`;
  }
  if (Object.keys(documents).length) {
    const text = JSON.stringify(documents);
    entry.urls.json = `${name}/high/${name}-${hashOf(text)}.json`;
    output.write(entry.urls.json as string, text);
  }
  for (const [key, { url, data }] of bundle.inline) {
    // "@", "~" and "%" are abbreviations in the manifest: escape them in documents.
    const text = JSON.stringify(data()).replace(/[@~%]/g, (sign) => `\\u00${sign.charCodeAt(0).toString(16)}`);
    entry.jsons[key] = { url, data: text, inline: true };
  }

  Object.assign(entry.urls, await images);
  for (const [key, font] of bundle.fonts) entry.urls[key] = packFont(name, font, output);
  Object.assign(entry.urls, await sounds);
  return entry;
}

/** Makes the files of all sources at the same time, and returns their paths by key. */
async function makeAll<T>(sources: ReadonlyMap<string, T>, make: (key: string, source: T) => Promise<string>) {
  const paths = await Promise.all([...sources].map(async ([key, source]) => [key, await make(key, source)]));
  return Object.fromEntries(paths) as Record<string, string>;
}

async function packSound(key: string, sound: JoinedSound, output: Output): Promise<string> {
  const mp3 = await encodeSound(sound);
  const path = `sounds/${key.replace(/_(effect|sfx)$/, '')}-${hashOf(mp3)}.mp3`;
  output.write(path, mp3);
  return path;
}

async function packImage(bundle: string, key: string, image: JoinedPicture, output: Output): Promise<string> {
  const file = drawnFile(image);
  const { isOpaque } = await sharp(file).stats();
  const path = `${bundle}/high/${key}-${hashOf(basename(file))}.${isOpaque ? 'jpg' : 'png'}`;
  if (!output.keep(path)) {
    output.write(
      path,
      isOpaque ? await sharp(file).jpeg({ quality: 84, mozjpeg: true }).toBuffer() : readFileSync(file),
    );
  }
  return path;
}

function packFont(
  bundle: string,
  { name, files }: { name: string; files: { path: string; range: string }[] },
  output: Output,
) {
  const srcs = files.map(({ path }) => {
    const target = `${bundle}/all/${path.slice(path.lastIndexOf('/') + 1)}`;
    output.write(target, readFileSync(path));
    return target;
  });
  return { type: 'font', name, srcs, ranges: files.map(({ range }) => range) };
}
