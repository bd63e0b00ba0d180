import { rm } from 'node:fs/promises';
import { build, preview } from 'vite';
import type { TestProject } from 'vitest/node';

declare module 'vitest' {
  interface ProvidedContext {
    /** URL of the game while the tests run. */
    gameAddress: string;
    /** URL of the example game, a game with levels. */
    exampleAddress: string;
  }
}

/** Builds the games like a release, but with their globals for tests, and serves them until all tests are done. */
export default async function serveGame(project: TestProject): Promise<() => Promise<void>> {
  // A folder for each process, so that several test runs can work at once.
  const outDir = `.cache/game-${process.pid}`;
  // Vitest sets "test", with which the builds would contain the developers' tools.
  const { NODE_ENV } = process.env;
  process.env.NODE_ENV = 'production';
  await build({ mode: 'test', logLevel: 'error', build: { outDir, emptyOutDir: true } });
  process.env.GAME = 'stones';
  await build({ mode: 'test', logLevel: 'error', build: { outDir: `${outDir}/example` } });
  delete process.env.GAME;
  process.env.NODE_ENV = NODE_ENV;
  const server = await preview({ logLevel: 'error', build: { outDir }, preview: { port: 0, host: 'localhost' } });
  const address = server.resolvedUrls!.local[0]!;
  project.provide('gameAddress', address);
  project.provide('exampleAddress', `${address}example/stones.html`);
  return async () => {
    await server.close();
    await rm(outDir, { recursive: true, force: true });
  };
}
