/**
 * Draws the animations of skeletons at several moments: `npx tsx content/skeletons/drawSheet.ts` for all, `… worker
 * dwarf_json` for those whose bundle or name contains one of the words. The result is in a folder of that name below
 * `.cache/skeletons/`.
 */
import { mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { chromium } from 'playwright-core';
import { createServer } from 'vite';
import type { SkeletonFile } from '../../engine/skeleton/SkeletonFile';
import { chromiumArguments, findChromium } from '../../tools/chromium.mjs';
import { drawnFile, drawPictures } from '../pack/drawPictures';
import { type JoinedPicture, svgOf } from '../pack/JoinedBundle';
import type { SheetRow } from './sheet/page';

const root = join(import.meta.dirname, '../..');
/**
 * Animations per image.
 */
const ROWS = 5;
/**
 * Options such as `--columns=` are no search words and don't get into the folder's name.
 */
const words = process.argv.slice(2).filter((word) => !word.startsWith('--'));
const folder = join(root, '.cache/skeletons', words.join('-') || 'all');
/**
 * The 10 is the length of `--columns=`, so `--columns=12` gives 12.
 */
const columns = Number(process.argv.find((word) => word.startsWith('--columns='))?.slice(10) ?? 7);

async function collectRows(): Promise<SheetRow[]> {
  const { bundles } = await import('./index');
  // Without words everything is wanted. A word may be any part of a skeleton's key, but must equal
  // a bundle's name completely.
  const wanted = bundles.flatMap(({ bundle, skeletons = [] }) =>
    skeletons.filter(({ key }) => !words.length || words.some((word) => key.includes(word) || bundle === word)),
  );
  // Stays parallel to `wanted`, since the pictures are looked up by the same index below.
  const joined = wanted.map(({ key, pictures = [] }) =>
    pictures.map((picture): JoinedPicture => ({ picture, origin: key, frame: picture.key, svg: svgOf(picture, key) })),
  );
  // Must finish before the files are read below. Faults are printed and don't stop the run by
  // themselves.
  for (const fault of await drawPictures(joined.flat())) console.log(fault);
  return wanted.flatMap(({ key, data }, index) => {
    const file = data() as SkeletonFile;
    const pictures = Object.fromEntries(
      joined[index]!.map((picture) => [
        picture.frame,
        `data:image/png;base64,${readFileSync(drawnFile(picture)).toString('base64')}`,
      ]),
    );
    // One row per animation; a skeleton without animations gives none.
    return Object.keys(file.animations ?? {}).map((animation) => ({ key, animation, file, pictures }));
  });
}

async function drawSheets(): Promise<void> {
  const rows = await collectRows();
  const server = await createServer({ root, logLevel: 'error', server: { port: 5391, hmr: false, watch: null } });
  await server.listen();
  const browser = await chromium.launch({ executablePath: findChromium(), args: chromiumArguments });
  try {
    const page = await browser.newPage({ viewport: { width: 1800, height: 1200 } });
    page.on('console', (message) => message.type() === 'error' && console.log(message.text()));
    page.on('pageerror', (error) => console.log(error.message));
    await page.goto(`http://localhost:${server.config.server.port}/content/skeletons/sheet/page.html`);
    // The page's script has to define the function before it can be called.
    await page.waitForFunction('window.drawSheet');
    // Happens only once the page is ready, so a failed start leaves the earlier images in place.
    rmSync(folder, { recursive: true, force: true });
    mkdirSync(folder, { recursive: true });
    // Twelve rows give three images, with 5, 5 and 2 rows.
    for (let start = 0; start < rows.length; start += ROWS) {
      const part = rows.slice(start, start + ROWS);
      // Arguments travel as one array, because `evaluate` passes a single value. The result is a
      // data URL, of which the part after the comma is the image. With 7 columns a cell is 257
      // pixels wide.
      const address = await page.evaluate(([rows, options]) => (window as never as Sheets).drawSheet(rows, options), [
        part,
        { columns, cell: Math.floor(1800 / columns) },
      ] as const);
      const file = join(folder, `${String(start / ROWS + 1).padStart(2, '0')}-${part[0]!.key}.png`);
      writeFileSync(file, Buffer.from(address.split(',')[1]!, 'base64'));
      console.log(file);
    }
  } finally {
    // Also runs after an error; an open browser or server could keep the process alive.
    await browser.close();
    await server.close();
  }
}

interface Sheets {
  drawSheet(rows: readonly SheetRow[], options: { columns: number; cell: number }): Promise<string>;
}

await drawSheets();
