import { rm } from 'node:fs/promises';
import { build, preview } from 'vite';
import type { TestProject } from 'vitest/node';

declare module 'vitest' {
  interface ProvidedContext {
    /** Where the game is served while the tests run. */
    gameAddress: string;
  }
}

/** Builds the game as players get it, except that it can be asked, and serves it until all tests are over. */
export default async function serveGame(project: TestProject): Promise<() => Promise<void>> {
  // Several runs at once don't get into each other's way.
  const outDir = `.cache/game-${process.pid}`;
  await build({ mode: 'test', logLevel: 'error', build: { outDir, emptyOutDir: true } });
  const server = await preview({ logLevel: 'error', build: { outDir }, preview: { port: 0, host: 'localhost' } });
  project.provide('gameAddress', server.resolvedUrls!.local[0]!);
  return async () => {
    await server.close();
    await rm(outDir, { recursive: true, force: true });
  };
}
