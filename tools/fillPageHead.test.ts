/*
 * Runs the script that the plugin puts into the page's head in a bare VM context resembling an old
 * browser, and checks that it installs an error handler.
 */
import { createContext, runInContext } from 'node:vm';
import { expect, test } from 'vitest';
import { fillPageHead } from './fillPageHead.mjs';

test('the reports of a page also run in browsers that are too old for the game', async () => {
  const plugin = fillPageHead() as unknown as {
    configResolved(config: { root: string; mode: string }): void;
    transformIndexHtml(html: string, page: { path: string }): Promise<{ children: string }[]>;
  };
  plugin.configResolved({ root: process.cwd(), mode: 'test' });
  const [script] = await plugin.transformIndexHtml('', { path: '/index.html' });
  const page: Record<string, unknown> = {
    document: { ccConfig: { source: 'facebook' } },
    location: { href: 'https://page/', hostname: 'page', search: '', hash: '' },
    navigator: { userAgent: 'Chrome/60' },
    setTimeout: () => {},
  };
  page.window = page;
  createContext(page);
  // The context brings its own `globalThis`. Without it, a script that still uses that name
  // throws, so only code that goes through `window` gets as far as setting `onerror`.
  runInContext('delete globalThis.globalThis', page);
  runInContext(script!.children, page);
  expect(page.onerror).toBeTypeOf('function');
}, 30_000);
