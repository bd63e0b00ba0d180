import type { Page } from 'playwright-core';
import type { Node } from '../../engine';
import type { Merge } from '../../merge/model/Merge';
import type { Map2dView } from '../../merge/views/map/Map2dView';
import { calcResultTimeout } from '../calcResultTimeout.mjs';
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

declare global {
  /** The hand whose move the player has made. */
  var followedHand: Node | undefined;
}

/** Fields by which nodes are recognized. */
interface Marks {
  /** Of the pointing hand. */
  places?: readonly Place[];
  hand?: Node;
  /** Of a counter, an icon and a speech bubble: these lie over the map. */
  item?: object;
  model?: object;
  personAnimation?: object;
}

interface Sight {
  /** The place to tap, or the two ends of a drag, in pixels of the page. */
  places: Place[];
  /** Why these places can't be touched. */
  obstacle?: string;
  /** True when only leaning units show a merge to an idle player: then the game leaves the map where it is. */
  isOffer: boolean;
  isLesson: boolean;
  isWindowOpen: boolean;
}

/** Returns where the hand points. To an idle player, leaning units show a merge without a hand. Runs in the page. */
const look = (): Sight => {
  const scene = quarvel.scenes.runningScene()!;
  const { advice, map, tutorial } = (Game.currentGame ?? {}) as Partial<Merge>;
  const isWindowOpen = quarvel.windows.isActive();
  const covers: Node[] = [];
  let shown: Node | undefined;
  scene.runForAllChildren((node) => {
    const { places, hand, item, model, personAnimation } = node as Marks;
    if (!node.isDisplayed()) return;
    if (places && hand?.opacity) shown = node;
    if (item || personAnimation || (model && 'config' in model)) covers.push(node);
  });
  const isOffer = !shown && !!advice?.inactiveHintRunning;
  const result = { places: [], isOffer, isLesson: !!tutorial?.isActive(), isWindowOpen };
  // A second touch could undo the first one, for example close a panel. A lost touch is repeated for the next hand.
  if (shown && shown === globalThis.followedHand) return result;

  const view = map?.getView() as Map2dView;
  const leaning = (isOffer && advice.findMove()?.cells) || [];
  const spots = shown
    ? (shown as Marks).places!.map((place) => shown!.convertToWorldSpace(place))
    : leaning.map(({ x, y }) => view.animations.convertToWorldSpace(view.getUnitCenterPos(x, y)));
  const places = spots.map(({ x, y }) => ({
    x: (x / scene.width) * innerWidth,
    y: (1 - y / scene.height) * innerHeight,
  }));
  const isOutside = places.some(({ x, y }) => x < 0 || y < 0 || x > innerWidth || y > innerHeight);
  const isCovered = !isWindowOpen && covers.some((node) => spots.some((location) => node.hasTouch({ location })));
  const obstacle = isOutside ? 'is outside the screen' : isCovered ? 'is under a control' : undefined;
  if (!obstacle) globalThis.followedHand = shown;
  return { ...result, places, obstacle };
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

/** Plays like a new player who touches only where the hand points, and only if that place is visible and free. */
export class Beginner {
  /** Errors of the page and its console, and visible translation keys. */
  readonly complaints = new Set<string>();
  private readonly island: Island;
  /** Time since which the hand points at something out of reach. */
  private stuckSince?: number;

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
    const end = Date.now() + TIMEOUT_MS;
    while (!(await this.page.evaluate('isThere()'))) {
      if (Date.now() > end) throw new Error(`The player never reached the aim: ${aim} ${arg ?? ''}`);
      await this.move();
      for (const key of await this.page.evaluate(listKeys)) this.complaints.add(key);
      await this.page.waitForTimeout(PACE);
    }
  }

  /** Reloads the page and waits for the first scene. */
  async reload(): Promise<void> {
    await this.page.reload();
    await waitFor(this.page, () => globalThis.quarvel?.allInitialized && quarvel.scenes.isSceneShown());
  }

  /** Drags the map by a part of the screen. */
  async dragMap(x: number, y: number): Promise<void> {
    const { width, height } = this.page.viewportSize()!;
    // In the beginning, there are only clouds and water.
    const start = { x: width / 2, y: height / 4 };
    await this.touch([start, { x: start.x + (x * width) / 2, y: start.y + (y * height) / 5 }]);
  }

  private async touch([start, end]: Place[]): Promise<void> {
    if (!start) return;
    await this.island.finger.press(start);
    if (end) await this.island.finger.slide(start, end);
    await this.island.finger.lift();
  }

  private async move(): Promise<void> {
    const { places, obstacle, isOffer, isLesson, isWindowOpen } = await this.page.evaluate(look);
    const [place] = places;
    const { width, height } = this.page.viewportSize()!;
    if (place && obstacle && isOffer)
      await this.dragMap(Math.sign(width / 2 - place.x), Math.sign(height / 2 - place.y));
    else if (place && obstacle) this.expectReach(place, obstacle);
    else if (place) await this.touch(places);
    else if (isWindowOpen) await this.leaveWindow(isLesson);
    if (place && !obstacle) this.stuckSince = undefined;
  }

  /** In a lesson, the hand will point at a button. */
  private async leaveWindow(isLesson: boolean): Promise<void> {
    for (const name of GO_ON) {
      const button = (await this.island.findButtons(name)).at(-1);
      if (button) return this.touch([button]);
    }
    const { width, height } = this.page.viewportSize()!;
    if (!isLesson) await this.touch([{ x: width / 2, y: height - 1 }]);
  }

  /** The game may need a moment to bring the hand's target into reach, but not longer. */
  private expectReach({ x, y }: Place, obstacle: string): void {
    const { width, height } = this.page.viewportSize()!;
    this.stuckSince ??= Date.now();
    if (Date.now() - this.stuckSince > calcResultTimeout() / 2)
      throw new Error(`At ${width}x${height}, the hand's target (${Math.round(x)},${Math.round(y)}) ${obstacle}`);
  }
}
