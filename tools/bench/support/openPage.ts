import { chromium, type Page } from 'playwright-core';
import { createServer } from 'vite';
import { chromiumArguments, findChromium } from '../../chromium.mjs';

export interface OpenPage {
  page: Page;
  close(): Promise<void>;
}

/** Low resolution: without a graphics card, filling pixels would hide the time that is measured. */
const SHARPNESS = 0.1;
/** Time limit for the start of a game on a busy machine, in milliseconds. */
const OPENING = 180_000;

/** Opens a browser page, and a development server for all modules of the repository. */
export async function openPage(width: number, height: number): Promise<OpenPage & { address: string }> {
  const server = await createServer({ logLevel: 'error', server: { port: 0, host: 'localhost', hmr: false } });
  await server.listen();
  const browser = await chromium.launch({ executablePath: findChromium(), args: chromiumArguments });
  const page = await browser.newPage({ viewport: { width, height }, deviceScaleFactor: SHARPNESS });
  page.setDefaultTimeout(OPENING);
  page.on('pageerror', (error) => console.error(error.message));
  const close = async () => {
    await browser.close();
    await server.close();
  };
  return { page, address: server.resolvedUrls!.local[0]!, close };
}
