import { playwright } from '@vitest/browser-playwright';
import { defineConfig } from 'vitest/config';
import { calcResultTimeout } from './tests/calcResultTimeout.mjs';
import { chromiumArguments, findChromium, undrawnArguments } from './tools/chromium.mjs';

/** Limit of a whole test. A busy machine may need minutes for what usually takes seconds. */
const TEST_TIMEOUT_MS = 600_000;
/** Only slower tests get a line of their own in the output. */
const SLOW_TEST_MS = 30_000;

/** Limit of `expect.poll`. */
const expectOptions = { poll: { timeout: calcResultTimeout() } };

const launch = (args: string[]) => playwright({ launchOptions: { executablePath: findChromium(), args } });

/** Models are tested in Node; the engine, the views and whole games in a real Chromium. */
export default defineConfig({
  test: {
    // Prints the console output of failed tests only.
    silent: 'passed-only',
    slowTestThreshold: SLOW_TEST_MS,
    // Vitest reads it only here. A busy machine may need minutes to start a browser.
    browser: { connectTimeout: TEST_TIMEOUT_MS },
    projects: [
      {
        test: {
          name: 'node',
          include: ['{engine,framework,merge,content,start,games,tools}/**/*.test.ts'],
          exclude: ['**/*.browser.test.ts'],
          testTimeout: TEST_TIMEOUT_MS,
        },
      },
      {
        test: {
          name: 'games',
          include: ['tests/**/*.test.ts'],
          globalSetup: 'tests/serveGame.ts',
          testTimeout: TEST_TIMEOUT_MS,
          expect: expectOptions,
        },
      },
      {
        test: {
          name: 'browser',
          include: ['{engine,framework,merge,start,games}/**/*.browser.test.ts'],
          // Runs after the whole games: beside them, some browser sessions never connect.
          sequence: { groupOrder: 1 },
          testTimeout: TEST_TIMEOUT_MS,
          hookTimeout: TEST_TIMEOUT_MS,
          expect: expectOptions,
          browser: {
            enabled: true,
            headless: true,
            screenshotFailures: false,
            provider: launch(chromiumArguments),
            viewport: { width: 1334, height: 750 },
            // Only the tests of the engine look at pixels.
            instances: [
              { browser: 'chromium', name: 'engine', include: ['engine/**/*.browser.test.ts'] },
              {
                browser: 'chromium',
                name: 'views',
                include: ['{framework,merge,start,games}/**/*.browser.test.ts'],
                provider: launch(undrawnArguments),
              },
            ],
          },
        },
      },
    ],
  },
});
