import { existsSync, mkdirSync, readFileSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { join } from 'node:path';
import { Worker } from 'node:worker_threads';
import { type DrawJob, noteFile } from './drawWorker';
import { hashOf, hashOfFiles } from './hash';
import type { JoinedPicture } from './JoinedBundle';

const folder = join(import.meta.dirname, '../../.cache/pictures');
const way = hashOfFiles(join(import.meta.dirname, 'drawWorker.ts'));
const DEFAULT_QUALITY = 70;

/** A worker thread knows no TypeScript until it is told how to read it. */
const startWorker = `import('tsx/esm/api').then(({ register }) => {
  register();
  return import(${JSON.stringify(new URL('./drawWorker.ts', import.meta.url).href)});
})`;

/** The file in which a picture lies once it has been drawn; another drawing has another file. */
export function drawnFile({ svg, picture }: JoinedPicture): string {
  return join(folder, `${hashOf(way, svg, String(picture.quality))}.png`);
}

/** Draws on all cores what has not been drawn yet. Returns the faults of all pictures, one sentence each. */
export async function drawPictures(pictures: readonly JoinedPicture[]): Promise<string[]> {
  mkdirSync(folder, { recursive: true });
  const waiting = new Map<string, JoinedPicture>();
  for (const picture of pictures) {
    const file = drawnFile(picture);
    if (!existsSync(file)) waiting.set(file, picture);
  }
  const jobs = [...waiting].map(([file, { svg, picture }]): DrawJob => {
    const { width, height, quality = DEFAULT_QUALITY } = picture;
    return { svg, file, width, height, quality };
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

/** One worker thread, which draws until no job is left. */
function work(jobs: DrawJob[]): Promise<void> {
  const worker = new Worker(startWorker, { eval: true });
  return new Promise((resolve, reject) => {
    const next = () => {
      const job = jobs.pop();
      if (job) worker.postMessage(job);
      else void worker.terminate().then(() => resolve());
    };
    worker.on('error', reject);
    worker.on('message', next);
    next();
  });
}
