import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import type { Merge } from '../../merge/model/Merge';
import { openGame, waitFor } from '../openGame';
import type { Place } from './Finger';
import { hurryTime } from './hurryTime';
import { Island } from './Island';

/** Buttons that continue the game. Windows without one of them close at a tap anywhere. */
const GO_ON = ['messages:OrdersWindow.button.claim', 'messages:OK', 'messages:Claim'];
/** Milliseconds between two touches. */
const PACE = 150;
/** A long part of the game takes minutes on a busy machine. */
const TIMEOUT_MS = 500_000;
/** Growing, cooking and battles run three times as fast. */
const SPEED = 3;
/** Ignores touches once the aim is reached: a late one would close the window that the test waited for. */
const holdBack = `addEventListener('pointerdown', (event) => {
  if (globalThis.isThere?.()) event.stopImmediatePropagation();
}, true);`;

/** Returns the move that the pointing hand shows, and whether a window is open. */
const readScreen = () => {
  const { advice } = (Game.currentGame ?? {}) as Partial<Merge>;
  return { move: advice?.hintActive ? advice.findMove() : undefined, isWindowOpen: quarvel.windows.isActive() };
};

/** Returns complaints about visible translation keys. */
const listKeys = () => {
  const keys: string[] = [];
  quarvel.scenes.runningScene()?.runForAllChildren((node) => {
    const { text } = node as { text?: unknown };
    if (typeof text === 'string' && /^\w+:[\w.]+$/.test(text)) keys.push(`untranslated: ${text}`);
  });
  return keys;
};

/** Plays like a new player who makes every move that the pointing hand shows, with real touches. */
export class Beginner {
  /** Errors of the page and its console, and visible translation keys. */
  readonly complaints = new Set<string>();
  private readonly island: Island;

  static async open(width: number, height: number, prepare = ''): Promise<Beginner> {
    return new Beginner(
      await openGame({ width, height, hasTouch: true, prepare: prepare + hurryTime(SPEED) + holdBack }),
    );
  }

  constructor(readonly page: Page) {
    this.island = new Island(page);
    page.on('pageerror', ({ message }) => {
      // A scene can exceed its minute on a busy machine. A game that is really stuck never reaches the aim.
      if (!message.includes('is held for a minute')) this.complaints.add(message);
    });
    page.on('console', (message) => message.type() === 'error' && this.complaints.add(message.text()));
  }

  /** Plays until `aim` returns a truthy value in the page. */
  async playUntil<T>(aim: (arg: T) => unknown, arg?: T): Promise<void> {
    await this.page.evaluate(`globalThis.isThere = () => Boolean((${aim})(${JSON.stringify(arg)}))`);
    const play = async () => {
      await this.touch(await this.look());
      for (const key of await this.page.evaluate(listKeys)) this.complaints.add(key);
      return this.page.evaluate('isThere()');
    };
    await expect.poll(play, { message: `${aim} ${arg ?? ''}`, interval: PACE, timeout: TIMEOUT_MS }).toBe(true);
  }

  /** Reloads the page and waits for the first scene. */
  async reload(): Promise<void> {
    await this.page.reload();
    await waitFor(this.page, () => globalThis.quarvel?.allInitialized && quarvel.scenes.isSceneShown());
  }

  private async touch([start, end]: Place[]): Promise<void> {
    if (!start) return;
    await this.island.finger.press(start);
    if (end) await this.island.finger.slide(start, end);
    await this.island.finger.lift();
  }

  /** Returns the place to tap, or the two ends of a drag. Empty when there is nothing to do. */
  private async look(): Promise<Place[]> {
    const { move, isWindowOpen } = await this.page.evaluate(readScreen);
    const { cells = [], window, unitView = [], fogView = [] } = move ?? {};
    const names = isWindowOpen ? [window, ...GO_ON] : [...unitView, ...fogView];
    for (const name of names) {
      const button = name && (await this.island.findButtons(name)).at(-1);
      if (button) return [button];
    }
    if (!isWindowOpen) return Promise.all(cells.map((cell) => this.island.locate(cell)));
    const { width, height } = this.page.viewportSize()!;
    return [{ x: width / 2, y: height - 1 }];
  }
}
