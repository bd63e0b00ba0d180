import { existsSync, mkdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Picture } from '../source';
import { noteFile } from './drawPicture';
import { hashOf, hashOfFiles } from './hash';
import type { JoinedPicture } from './JoinedBundle';
import { runTask } from './runTask';

const folder = join(import.meta.dirname, '../../.cache/pictures');
const way = hashOfFiles(join(import.meta.dirname, 'drawPicture.ts'));
const DEFAULT_QUALITY = 84;
/** Images with more pixels keep all colours: on them, the gradients of a palette are visible stripes. */
const LARGE = 100_000;

const qualityOf = ({ width, height, quality = DEFAULT_QUALITY }: Picture) => (width * height > LARGE ? 100 : quality);

/** Returns the path of the drawn image. It depends on the drawing, so a changed one gets a new file. */
export function drawnFile({ svg, picture }: JoinedPicture): string {
  return join(folder, `${hashOf(way, svg, String(qualityOf(picture)))}.png`);
}

/** Draws all images that haven't been drawn yet, on all cores. Returns their faults, one sentence each. */
export async function drawPictures(pictures: readonly JoinedPicture[]): Promise<string[]> {
  mkdirSync(folder, { recursive: true });
  const waiting = new Map<string, JoinedPicture>();
  for (const picture of pictures) {
    const file = drawnFile(picture);
    if (!existsSync(file)) waiting.set(file, picture);
  }
  // The largest first: at the end, no core waits long for another.
  const size = ([, { picture }]: [string, JoinedPicture]) => picture.width * picture.height;
  const ordered = [...waiting].sort((a, b) => size(b) - size(a));
  await Promise.all(
    ordered.map(([file, { svg, picture }]) => {
      const { width, height } = picture;
      return runTask('drawPicture', { svg, file, width, height, quality: qualityOf(picture) });
    }),
  );

  const faults = new Set<string>();
  for (const joined of pictures) {
    const note = noteFile(drawnFile(joined));
    if (joined.picture.bleeds || !existsSync(note)) continue;
    const fault = readFileSync(note, 'utf8');
    const hint = fault.includes('cut off') ? '. Is that on purpose? Then set `bleeds: true`' : '';
    faults.add(`The picture "${joined.picture.key}" of ${joined.origin} ${fault}${hint}`);
  }
  return [...faults].sort();
}
