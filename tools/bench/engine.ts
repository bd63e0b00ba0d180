import type { CDPSession, Page } from 'playwright-core';
import type * as EnginePage from './pages/engine';
import { openBlankPage } from './support/openBlankPage';

/** Measures frame times of the engine against the bare renderer, and leaked objects. */
export async function run(): Promise<void> {
  const { page, close } = await openBlankPage();
  try {
    await page.evaluate(async () => {
      const path = '/tools/bench/pages/engine.ts';
      Object.assign(window, { bench: await import(path) });
    });
    report('1000 moving sprites', await page.evaluate(() => bench.compareMoving(1000)));
    report('300 still sprites under 40 levels of nodes', await page.evaluate(() => bench.compareStill(300, 40)));
    await countObjects(page);
  } finally {
    await close();
  }
}

/** Exports of the page's module, available in the page. */
declare const bench: typeof EnginePage;

function report(name: string, { engine, renderer }: Record<string, number>): void {
  const ratio = engine! / renderer!;
  console.log(
    `${name}: ${engine!.toFixed(2)} ms a frame, bare renderer ${renderer!.toFixed(2)} ms (× ${ratio.toFixed(2)})`,
  );
}

async function countObjects(page: Page): Promise<void> {
  const devTools = await page.context().newCDPSession(page);
  await page.evaluate(() => bench.startBusyScene());
  await page.evaluate(() => bench.liveFrames(1000));
  const early = await liveObjects(devTools);
  await page.evaluate(() => bench.liveFrames(9000));
  const late = await liveObjects(devTools);
  console.log(`live objects after 1,000 frames: ${early}, after 10,000: ${late}`);
}

async function liveObjects(devTools: CDPSession): Promise<number> {
  await devTools.send('HeapProfiler.collectGarbage');
  const { result: prototype } = await devTools.send('Runtime.evaluate', { expression: 'Object.prototype' });
  const { objects } = await devTools.send('Runtime.queryObjects', { prototypeObjectId: prototype.objectId! });
  const { result } = await devTools.send('Runtime.callFunctionOn', {
    objectId: objects.objectId!,
    functionDeclaration: 'function () { return this.length; }',
  });
  await devTools.send('Runtime.releaseObject', { objectId: objects.objectId! });
  return result.value as number;
}
