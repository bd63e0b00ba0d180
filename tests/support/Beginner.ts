import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import type { Merge } from '../../merge/model/Merge';
import { openGame, waitFor } from '../openGame';
import type { Place } from './Finger';
import { hurryTime } from './hurryTime';
import { Island } from './Island';

/** The buttons that somebody presses who wants to go on. Other windows go on with a tap anywhere. */
const GO_ON = ['messages:OrdersWindow.button.claim', 'messages:OK', 'messages:Claim'];
/** Milliseconds between two looks at the screen; after each he touches it once, if there is something to do. */
const PACE = 150;
/** A busy machine needs minutes for a long part of the game. */
const TIMEOUT_MS = 500_000;
/** Waiting for things that grow, cook and fight takes a third of the time. */
const SPEED = 3;
/** A finger that is still on its way when he has come to his aim would close what he came to see. */
const holdBack = `addEventListener('pointerdown', (event) => {
  if (globalThis.isThere?.()) event.stopImmediatePropagation();
}, true);`;

/** The move that the hand shows now, and whether a window lies over the island. */
const readScreen = () => {
  const { advice } = (Game.currentGame ?? {}) as Partial<Merge>;
  return { move: advice?.hintActive ? advice.findMove() : undefined, isWindowOpen: quarvel.windows.isActive() };
};

/** Texts on the screen that nobody has translated. */
const listKeys = () => {
  const keys: string[] = [];
  quarvel.scenes.runningScene()?.runForAllChildren((node) => {
    const { text } = node as { text?: unknown };
    if (typeof text === 'string' && /^\w+:[\w.]+$/.test(text)) keys.push(`untranslated: ${text}`);
  });
  return keys;
};

/** Somebody who plays for the first time: with a real finger he does what the hand shows. */
export class Beginner {
  /** What he should never see, and what only the console tells. */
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
      // On a busy machine a scene may take its minute. Who really gets no farther never reaches his aim.
      if (!message.includes('is held for a minute')) this.complaints.add(message);
    });
    page.on('console', (message) => message.type() === 'error' && this.complaints.add(message.text()));
  }

  /** Plays until something holds in the page. */
  async playUntil<T>(aim: (arg: T) => unknown, arg?: T): Promise<void> {
    await this.page.evaluate(`globalThis.isThere = () => Boolean((${aim})(${JSON.stringify(arg)}))`);
    const play = async () => {
      await this.touch(await this.look());
      for (const key of await this.page.evaluate(listKeys)) this.complaints.add(key);
      return this.page.evaluate('isThere()');
    };
    await expect.poll(play, { message: `${aim} ${arg ?? ''}`, interval: PACE, timeout: TIMEOUT_MS }).toBe(true);
  }

  /** Leaves the game, and comes back at once. */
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

  /** Where there is something to do: a button, a unit, or a unit and where to carry it. */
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
