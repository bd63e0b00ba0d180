import { type Browser, type BrowserContext, chromium, errors, type Page } from 'playwright-core';
import { afterAll, afterEach, expect, inject } from 'vitest';
import type { Build } from '../framework/core/config/Config';
import type { Messages as MessagesService } from '../framework/core/Messages';
import { sources } from '../framework/core/platform/sources';
import type { Levels } from '../framework/levelsNamespace';
import type { Quarvel } from '../framework/quarvel';
import type { Game as GameClass } from '../merge/model/Game';
import { findChromium, undrawnArguments } from '../tools/chromium.mjs';
import { calcResultTimeout } from './calcResultTimeout.mjs';
import type { GameServer } from './support/GameServer';

/** Globals of a page that was built for tests. */
declare global {
  var quarvel: Quarvel;
  var levels: Levels;
  var Game: typeof GameClass;
  var Messages: typeof MessagesService;
}

export interface GameOptions {
  width?: number;
  height?: number;
  /** True for a touch screen. */
  hasTouch?: boolean;
  /** Local storage from earlier visits, by key without its prefix. */
  stored?: Record<string, string>;
  /** Content of `build.json`. Without it, the game runs without a platform and a server. */
  build?: Build;
  /** Game server, which also serves the page. */
  server?: GameServer;
  /** Script that runs in the page before the game. */
  prepare?: string;
  /** Context of an open page: opens a second tab for the same player. */
  context?: BrowserContext;
}

/** A game may need minutes to start on a busy machine. */
const START_TIMEOUT_MS = 500_000;

const PREFIX = 'hollowmere_nosocial';
const prefixOf = ({ source = 'vestora' }: Build = {}) => `hollowmere${sources[source]?.suffix ?? ''}`;

let browser: Promise<Browser> | undefined;
const contexts = new Set<BrowserContext>();
/** Sounds, images and animations that the game asked for and that their bundle lacks. */
const missing: string[] = [];

afterEach(async () => {
  await Promise.all([...contexts].map((context) => context.close()));
  contexts.clear();
  expect(missing.splice(0)).toEqual([]);
});
afterAll(async () => (await browser)?.close());

const browserArguments = [
  ...undrawnArguments,
  // Other tests use the remaining cores.
  '--js-flags=--single-threaded',
  '--enable-features=NetworkServiceInProcess2',
];

/** Starts a browser that doesn't draw the canvas. */
export const launchBrowser = (): Promise<Browser> =>
  chromium.launch({ executablePath: findChromium(), args: browserArguments });

/** Script for pages that aren't drawn: images are never decoded, only their sizes are read. */
export function skipPixels(): void {
  WebGL2RenderingContext.prototype.texImage2D = () => {};
  WebGL2RenderingContext.prototype.texSubImage2D = () => {};
  globalThis.createImageBitmap = async (file: ImageBitmapSource) => {
    const image = new Image();
    image.src = URL.createObjectURL(file as Blob);
    await new Promise((resolve, reject) => {
      image.onload = resolve;
      image.onerror = reject;
    });
    return Object.assign(image, { close: () => {} });
  };
}

/** Opens the game's page and returns before the game has started. */
export async function openPage({
  width = 1334,
  height = 750,
  stored = {},
  hasTouch = false,
  ...options
}: GameOptions = {}): Promise<Page> {
  browser ??= launchBrowser();
  const context = options.context ?? (await (await browser).newContext({ viewport: { width, height }, hasTouch }));
  contexts.add(context);
  context.setDefaultTimeout(0);
  const page = await context.newPage();
  page.on('pageerror', ({ message }) => {
    if (/^no (frameId|json|urlId) @/.test(message)) missing.push(message);
  });
  await page.addInitScript(skipPixels);
  const { server, build = server?.build } = options;
  const texts = Object.entries(stored).map(([key, text]) => [prefixOf(build) + key, text] as const);
  await page.addInitScript((entries) => {
    if (sessionStorage.length) return;
    sessionStorage.setItem('prepared', 'yes');
    for (const [key, text] of entries) localStorage.setItem(key, text);
  }, texts);
  if (build) await page.addInitScript((record) => Object.assign(document, { ccConfig: record }), build);
  if (options.prepare) await page.addInitScript({ content: options.prepare });
  await page.goto(server?.address ?? inject('gameAddress'));
  return page;
}

/** Opens the game and waits until the player can act, freely or in the first tutorial. */
export async function openGame(options: GameOptions = {}): Promise<Page> {
  const page = await openPage(options);
  await waitForIsland(page);
  const canAct = () =>
    quarvel.scenes.runningScene()?.needDisplayIntro === false && [false, 'Education'].includes(quarvel.metha.focus);
  await waitFor(page, canAct, START_TIMEOUT_MS);
  return page;
}

/** Waits until the game has started. A free focus doesn't show it: the focus is free for moments before the intro. */
export async function waitForIsland(page: Page): Promise<void> {
  const isOpen = () => globalThis.quarvel?.allInitialized && globalThis.Game?.currentGame?.initStageRunned;
  await waitFor(page, isOpen, START_TIMEOUT_MS);
}

/** Waits until `condition` returns a truthy value in the page, also in a hidden tab, which draws no frames. */
export async function waitFor(page: Page, condition: () => unknown, timeout = calcResultTimeout()): Promise<void> {
  try {
    await page.waitForFunction(condition, undefined, { polling: 100, timeout });
  } catch (error) {
    if (!(error instanceof errors.TimeoutError)) throw error;
    const state = await page.evaluate(() => {
      const { metha, windows } = globalThis.quarvel ?? {};
      return `focus: ${metha?.focus}, window: ${windows?.currentWindow()?.name}`;
    });
    throw new Error(
      `No result after ${Math.round(timeout / 1000)} s, the last touch may be lost (${state}): ${condition}`,
    );
  }
}

/** Returns the game's records in local storage, by key without its prefix. */
export async function readStored(page: Page): Promise<Record<string, unknown>> {
  const texts = await page.evaluate(() => ({ ...localStorage }) as Record<string, string>);
  const own = Object.entries(texts).filter(([key]) => key.startsWith(PREFIX));
  return Object.fromEntries(own.map(([key, text]) => [key.slice(PREFIX.length), JSON.parse(text)]));
}
