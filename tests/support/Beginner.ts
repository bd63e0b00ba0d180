import type { Page } from 'playwright-core';
import type { Cell } from '../../merge/model/Cell';
import type { Move } from '../../merge/progression/hints/Move';
import type { Map2dView } from '../../merge/views/map/Map2dView';
import { openGame, waitFor } from '../openGame';
import { Finger } from './Finger';
import { Island } from './Island';

/** The buttons that somebody presses who wants to go on. Other windows go on with a tap anywhere. */
const GO_ON = ['messages:OrdersWindow.button.claim', 'messages:OK', 'messages:Claim'];

/** What is going on: the open window, or the words of the lesson. */
const readMoment = () =>
  quarvel.windows.currentWindow()?.name ?? Game.currentGame?.tutorial.step?.text?.split('Tutorial.')[1] ?? '';

/** The move that the hand shows now. */
const readAdvice = () => {
  const { advice } = Game.currentGame ?? {};
  return advice?.hintActive ? advice.findMove() : undefined;
};

/** Texts on the screen that nobody has translated. */
const listKeys = () => {
  const keys: string[] = [];
  quarvel.scenes.runningScene()?.runForAllChildren((node) => {
    const { text } = node as { text?: unknown };
    if (typeof text === 'string' && text.includes('messages:')) keys.push(text);
  });
  return keys;
};

/** Somebody who plays for the first time and does what the hand shows, with a real finger. */
export class Beginner {
  readonly errors: string[] = [];
  private readonly finger: Finger;
  private readonly island: Island;

  static async open(size: { width: number; height: number }): Promise<Beginner> {
    return new Beginner(await openGame(size));
  }

  constructor(readonly page: Page) {
    this.finger = new Finger(page);
    this.island = new Island(page);
    // A busy machine takes long to open the game.
    page.setDefaultTimeout(90_000);
    page.on('pageerror', ({ message }) => this.errors.push(message));
  }

  /** Plays until something holds in the page, and loads it anew once at each of the given moments. */
  async playUntil(condition: () => unknown, reloadAt: readonly string[] = []): Promise<void> {
    const left = new Set(reloadAt);
    while (!(await this.page.evaluate(condition))) {
      if (left.delete(await this.page.evaluate(readMoment))) await this.reload();
      else await this.goOn();
      this.errors.push(...(await this.page.evaluate(listKeys)));
    }
    this.errors.push(...[...left].map((moment) => `never came to ${moment}`));
  }

  private async reload(): Promise<void> {
    await this.page.reload();
    await waitFor(this.page, () => globalThis.quarvel?.allInitialized && quarvel.scenes.isSceneShown());
  }

  private async goOn(): Promise<void> {
    const move = await this.page.evaluate(readAdvice);
    if (move) await this.follow(move);
    else if (await this.page.evaluate(() => quarvel.windows.isActive())) await this.leaveWindow();
    await this.page.evaluate(() => new Promise((resolve) => setTimeout(resolve, 500)));
  }

  private async leaveWindow(): Promise<void> {
    for (const name of GO_ON) {
      const place = (await this.island.findButtons(name)).at(-1);
      if (place) return this.finger.tap(place);
    }
    const { width, height } = this.page.viewportSize()!;
    return this.finger.tap({ x: width / 2, y: height / 2 });
  }

  private async follow({ cells = [], window, unitView = [], fogView = [] }: Move): Promise<void> {
    for (const name of [window, ...unitView, ...fogView]) {
      const place = name && (await this.island.findButtons(name)).at(-1);
      if (place) return this.finger.tap(place);
    }
    const [start, end] = await Promise.all(cells.map((cell) => this.locate(cell)));
    if (!start) return undefined;
    await this.finger.press(start);
    if (end) await this.finger.slide(start, end);
    return this.finger.lift();
  }

  private async locate(cell: Cell) {
    return this.page.evaluate(({ x, y }) => {
      const view = Game.currentGame?.map.getView() as Map2dView;
      const world = view.animations.convertToWorldSpace(view.getUnitCenterPos(x, y));
      const { width, height } = view.scene;
      return { x: (world.x / width) * innerWidth, y: (1 - world.y / height) * innerHeight };
    }, cell);
  }
}
