import { rm } from 'node:fs/promises';
import { build, preview } from 'vite';
import type { TestProject } from 'vitest/node';

declare module 'vitest' {
  interface ProvidedContext {
    /** URL of the game while the tests run. */
    gameAddress: string;
  }
}

/** Builds the game like a release, but with its globals for tests, and serves it until all tests are done. */
export default async function serveGame(project: TestProject): Promise<() => Promise<void>> {
  // A folder for each process, so that several test runs can work at once.
  const outDir = `.cache/game-${process.pid}`;
  await build({ mode: 'test', logLevel: 'error', build: { outDir, emptyOutDir: true } });
  const server = await preview({ logLevel: 'error', build: { outDir }, preview: { port: 0, host: 'localhost' } });
  project.provide('gameAddress', server.resolvedUrls!.local[0]!);
  return async () => {
    await server.close();
    await rm(outDir, { recursive: true, force: true });
  };
}
