import type * as RowsPage from './pages/windowRows';
import { median } from './support/median';
import { openBlankPage } from './support/openBlankPage';

/** Exports of the page's module, available in the page. */
declare const rows: typeof RowsPage;

const ROUNDS = 15;
const total = (times: number[]) => times.reduce((sum, time) => sum + time, 0);

/** Measures how long the page is busy while a window with 50 rows of images and texts opens. */
export async function run(): Promise<void> {
  const { page, close } = await openBlankPage();
  try {
    await page.evaluate(async () => {
      const path = '/tools/bench/pages/windowRows.ts';
      Object.assign(window, { rows: await import(path) });
    });
    const ours: number[][] = [];
    const bare: number[][] = [];
    for (let round = 0; round < ROUNDS; round++) {
      ours.push(await page.evaluate(() => rows.openWindow()));
      bare.push(await page.evaluate(() => rows.drawBare()));
    }
    const engine = median(ours.map(total));
    const renderer = median(bare.map(total));
    const longest = median(ours.map((times) => Math.max(...times)));
    console.log(
      `a window with 50 rows: ${engine.toFixed(1)} ms, the bare renderer ${renderer.toFixed(1)} ms ` +
        `(× ${(engine / renderer).toFixed(2)}), longest frame ${longest.toFixed(1)} ms`,
    );
  } finally {
    await close();
  }
}
