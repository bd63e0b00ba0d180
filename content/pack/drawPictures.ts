import { fork } from 'node:child_process';
import { existsSync, mkdirSync, readFileSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { join } from 'node:path';
import type { Picture } from '../source';
import { type DrawJob, noteFile } from './drawProcess';
import { hashOf, hashOfFiles } from './hash';
import type { JoinedPicture } from './JoinedBundle';

const folder = join(import.meta.dirname, '../../.cache/pictures');
const way = hashOfFiles(join(import.meta.dirname, 'drawProcess.ts'));
const DEFAULT_QUALITY = 84;
/** Images with more pixels are backgrounds. They keep all colours. */
const LARGE = 500_000;
const MOST_CRASHES = 30;

const qualityOf = ({ width, height, quality }: Picture) => quality ?? (width * height > LARGE ? 100 : DEFAULT_QUALITY);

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
  const jobs = [...waiting].map(([file, { svg, picture }]): DrawJob => {
    const { width, height } = picture;
    return { svg, file, width, height, quality: qualityOf(picture), crashes: 0 };
  });
  await Promise.all(Array.from({ length: Math.min(availableParallelism(), jobs.length) }, () => work(jobs)));

  const faults = new Set<string>();
  for (const joined of pictures) {
    const note = noteFile(drawnFile(joined));
    if (joined.picture.bleeds || !existsSync(note)) continue;
    faults.add(`The picture "${joined.picture.key}" of ${joined.origin} ${readFileSync(note, 'utf8')}`);
  }
  return [...faults].sort();
}

/**
 * Draws images in a separate process until no job is left. When the renderer crashes the process, another one
 * continues.
 */
function work(jobs: DrawJob[]): Promise<void> {
  return new Promise((resolve, reject) => {
    const drawer = fork(join(import.meta.dirname, 'drawProcess.ts'), { stdio: ['ignore', 'inherit', 'ignore', 'ipc'] });
    let job: DrawJob | undefined;
    const next = () => {
      job = jobs.pop();
      if (job) drawer.send(job);
      else drawer.disconnect();
    };
    drawer.on('message', next);
    drawer.on('exit', () => {
      if (!job) return resolve();
      if (++job.crashes > MOST_CRASHES) return reject(new Error(`The renderer crashes on ${job.svg.slice(0, 400)}`));
      jobs.push(job);
      work(jobs).then(resolve, reject);
    });
    next();
  });
}
