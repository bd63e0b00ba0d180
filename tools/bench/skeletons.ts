import type { SkeletonFile } from '../../engine/skeleton/SkeletonFile';
import type * as SkeletonsPage from './pages/skeletons';
import { openBlankPage } from './support/openBlankPage';

/** Exports of the page's module, available in the page. */
declare const bench: typeof SkeletonsPage;

/** Measures frame times of many animated heroes, more than an island ever has. */
export async function run(): Promise<void> {
  const { bundles } = await import('../../content/skeletons');
  const hero = bundles.flatMap(({ skeletons = [] }) => skeletons).find(({ key }) => key === 'unit_dwarf2')!;
  const { page, close } = await openBlankPage();
  try {
    await page.evaluate(async () => {
      const path = '/tools/bench/pages/skeletons.ts';
      Object.assign(window, { bench: await import(path) });
    });
    const file = hero.data() as SkeletonFile;
    const { moving, resting } = await page.evaluate((file) => bench.measure(file, 100), file);
    const parts = file.slots?.length;
    console.log(
      `100 heroes of ${parts} parts: ${moving.toFixed(2)} ms a frame, ${resting.toFixed(2)} ms when they rest`,
    );
  } finally {
    await close();
  }
}
