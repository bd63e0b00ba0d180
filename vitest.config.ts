import { playwright } from '@vitest/browser-playwright';
import { defineConfig } from 'vitest/config';
import { chromiumArguments, findChromium } from './tools/chromium.mjs';

/** Only this ends a wait: a machine that is busy with other work may need minutes for what takes seconds. */
const PATIENCE = 600_000;

/** Models are tested in Node beside their files, what draws or takes touches, and whole games, in a real Chromium. */
export default defineConfig({
  test: {
    projects: [
      {
        test: {
          name: 'node',
          include: ['{engine,framework,merge,content,start,tools}/**/*.test.ts'],
          exclude: ['**/*.browser.test.ts'],
          testTimeout: PATIENCE,
        },
      },
      {
        test: {
          name: 'games',
          include: ['tests/**/*.test.ts'],
          globalSetup: 'tests/serveGame.ts',
          testTimeout: PATIENCE,
          expect: { poll: { timeout: PATIENCE } },
        },
      },
      {
        test: {
          name: 'browser',
          include: ['{engine,framework,merge,start}/**/*.browser.test.ts'],
          // Whole games need the machine for themselves: without a graphics card it draws every pixel by hand.
          sequence: { groupOrder: 1 },
          testTimeout: PATIENCE,
          hookTimeout: PATIENCE,
          browser: {
            enabled: true,
            headless: true,
            screenshotFailures: false,
            provider: playwright({ launchOptions: { executablePath: findChromium(), args: chromiumArguments } }),
            instances: [{ browser: 'chromium', viewport: { width: 1334, height: 750 } }],
          },
        },
      },
    ],
  },
});
