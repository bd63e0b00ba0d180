import { chromium, type Page } from 'playwright-core';
import { createServer } from 'vite';
import { chromiumArguments, findChromium } from '../chromium.mjs';

/** A page that is closed off from all others may look at a clock that is fine enough. */
const headers = { 'Cross-Origin-Opener-Policy': 'same-origin', 'Cross-Origin-Embedder-Policy': 'require-corp' };

/** An empty page that can import every module of the repository. */
export async function openBlankPage(): Promise<{ page: Page; close(): Promise<void> }> {
  const server = await createServer({ logLevel: 'error', server: { port: 0, host: 'localhost', hmr: false } });
  await server.listen();
  const browser = await chromium.launch({ executablePath: findChromium(), args: chromiumArguments });
  const page = await browser.newPage({ viewport: { width: 800, height: 600 } });
  page.on('pageerror', (error) => console.error(error.message));
  await page.route('**/blank', (route) =>
    route.fulfill({ headers, contentType: 'text/html', body: '<!doctype html>' }),
  );
  await page.goto(`${server.resolvedUrls!.local[0]}blank`);
  const close = async () => {
    await browser.close();
    await server.close();
  };
  return { page, close };
}
