import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import type { Build } from '../../framework/core/config/Config';
import { missionTypes } from '../../framework/data/missionTypes';
import type { Cell } from '../../merge/model/Cell';
import type { Unit } from '../../merge/model/Unit';
import type { FieldRecord } from '../../merge/model/UnitRecord';
import type { Map2dView } from '../../merge/views/map/Map2dView';
import type { UnitView } from '../../merge/views/units/UnitView';
import { openGame, waitFor, waitForIsland } from '../openGame';
import { Finger, type Place } from './Finger';
import type { GameServer } from './GameServer';
import { knownEverything } from './knownEverything';

interface IslandOptions {
  /** The player's shown level. */
  level?: number;
  coins?: number;
  wands?: number;
  energy?: number;
  server?: GameServer;
  /** On a platform that knows him; else he needs no login. */
  build?: Build;
}

const { TYPE_BATTLEPASS, TYPE_COINS_TIME, TYPE_ENERGY_TIME } = missionTypes;

/** Who has enough to do is given no new quests. */
const quests = { quests: ['r_bonusmerge', 'r_builditems'].map((id) => ({ id, goal: 99 })) };

/** Magic bugs, which fly into every finger's way, come in ten minutes at the earliest. */
const pixels = { level: 4, time: Date.now() };

/** He has just had every season: none begins while he is busy. */
const restingMissions = () =>
  [TYPE_BATTLEPASS, TYPE_COINS_TIME, TYPE_ENERGY_TIME].map((type) => ({ type, lastRemoved: Date.now() }));

/** The hero keeps the opening away. He stands out of the way. */
const hero: FieldRecord = { code: 'dwarf', stage: 1, x: 32, y: 40 };

/** The middle of the first land stands in the middle of the screen: nobody who carries a unit comes near the edge. */
const scrollCell = { x: 34, y: 43 };

export const PLAYER = '__tester';

/** The game looks the same in a small window, and is drawn much faster. */
const smallScreen = { width: 667, height: 375, hasTouch: true };

/** Where parts of the screen say what they are. */
interface ButtonNames {
  adviceTarget: string;
  settings: { text?: string };
  /** Of a counter. */
  item: { config?: { name: string } };
  /** Of an icon at the side. */
  model: { config?: { name: string } };
}

/** An island with just these units on its first land, and the player's finger over it. */
export class Island {
  readonly finger: Finger;

  static async open(
    units: readonly FieldRecord[],
    { level = 3, coins = 100, wands = 0, energy = 75, server, build }: IslandOptions = {},
  ): Promise<Island> {
    const cells = [hero, ...units].map(({ x, y, ...record }) => [`_map${x}_${y}`, record]);
    const game = {
      ...knownEverything(),
      fogs: ['fog0', 'fog1'],
      quests,
      pixels,
      scrollCell,
      coins,
      wands,
      harvested: {},
    };
    const player = { id: PLAYER, gold: 1000, level: level - 1, exp: 0, registered: Date.now() };
    const records = {
      '': player,
      _lives: { amount: energy, max: 75 },
      _level_0x0: game,
      _zoom: 1.2,
      // He has been shown where his goals of the day are.
      _forces: [10],
      _missions: restingMissions(),
      ...Object.fromEntries(cells),
    };
    const stored = Object.fromEntries(Object.entries(records).map(([key, value]) => [key, JSON.stringify(value)]));
    return new Island(await openGame({ stored, server, build, ...smallScreen }));
  }

  /** The island of a player whom this browser doesn't know yet, but the server does. */
  static async openElsewhere(server: GameServer): Promise<Island> {
    return new Island(await openGame({ stored: { '': JSON.stringify({ id: PLAYER }) }, server, ...smallScreen }));
  }

  constructor(readonly page: Page) {
    this.finger = new Finger(page);
  }

  // ——— What the player does ———

  async tap(cell: Cell): Promise<void> {
    await this.rest();
    await this.finger.tap(await this.locate(cell));
  }

  /** Carries a unit over some cells and drops it on the last one. */
  async carry(...cells: Cell[]): Promise<void> {
    await this.pickUp(...cells);
    await this.finger.lift();
  }

  /** The same, and keeps it in the hand. */
  async pickUp(...cells: Cell[]): Promise<void> {
    await this.rest();
    const [start, ...way] = await Promise.all(cells.map((cell) => this.locate(cell)));
    await this.finger.press(start!);
    await this.finger.slide(start!, ...way);
    const isDragging = await this.page.evaluate(() => !!Game.currentGame?.map.dragging);
    if (!isDragging) throw new Error(`The island ignored the drag of the unit at ${cells[0]!.x},${cells[0]!.y}`);
  }

  /** Taps a button by its caption, or by the name that hints or the game have for it. */
  async press(name: string): Promise<void> {
    await expect.poll(() => this.findButtons(name)).not.toEqual([]);
    // It has to stop growing first, which takes a busy machine longer.
    let place: Place | undefined;
    let before: Place | undefined;
    do {
      before = place;
      await this.wait(250);
      place = (await this.findButtons(name)).at(-1);
    } while (!place || place.x !== before?.x || place.y !== before.y);
    await this.finger.tap(place);
  }

  // ——— What there is ———

  /** The units on the first land, by cell, without the hero. */
  async listUnits(): Promise<Record<string, string>> {
    return this.page.evaluate(() => {
      const units = Game.currentGame!.map.listAvailableUnits().filter(({ code }) => code !== 'dwarf');
      return Object.fromEntries(units.map((unit) => [`${unit.x},${unit.y}`, unit.getKey()]).sort());
    });
  }

  /** Waits until these units stand there, and no others. */
  async expectUnits(units: Record<string, string>): Promise<void> {
    await expect.poll(() => this.listUnits()).toEqual(units);
  }

  /** Waits until nobody claims the player's attention, nothing flies, and the map stands still and takes touches. */
  async rest(): Promise<void> {
    await waitFor(this.page, () => {
      const game = Game.currentGame;
      // The focus is free for moments while an island opens, also one that has just come from the server.
      if (!game?.initStageRunned) return false;
      const { map, isScrollProcessing } = game;
      const isInPlace = (unit: Unit) => {
        const view = unit.onGetView() as UnitView | undefined;
        // The further cells of a large unit show nothing; what comes after a merge isn't seen at once.
        return view ? view.parent === view.getCell() && view.scaleX === 1 : !!unit.head;
      };
      const isFree = !quarvel.metha.isFocused() && quarvel.metha.isControlEnabled('map2d');
      return isFree && !isScrollProcessing() && map.listAvailableUnits().every(isInPlace);
    });
    await this.wait(150);
  }

  async reload(): Promise<void> {
    await this.page.reload();
    await waitForIsland(this.page);
  }

  /** Where on the page the buttons, counters and icons with a caption or name are. */
  async findButtons(name: string): Promise<Place[]> {
    return this.page.evaluate((name) => {
      const scene = quarvel.scenes.runningScene()!;
      const places: Place[] = [];
      scene.runForAllChildren((node) => {
        const { adviceTarget, settings, item, model } = node as Partial<ButtonNames>;
        const names = [adviceTarget, settings?.text, item?.config?.name, model?.config?.name];
        if (!names.includes(name) || !node.isDisplayed()) return;
        const { x, y } = node.parent!.convertToWorldSpace(node.getCenterPos());
        places.push({ x: (x / scene.width) * innerWidth, y: (1 - y / scene.height) * innerHeight });
      });
      return places;
    }, name);
  }

  /** Where the middle of a unit on the cell is on the page. */
  async locate(cell: Cell): Promise<Place> {
    return this.page.evaluate(({ x, y }) => {
      const view = Game.currentGame?.map.getView() as Map2dView;
      const place = view.alignInIsometricGrid(x, y);
      const world = view.animations.convertToWorldSpace({ x: place.x, y: place.y + 15 });
      const { width, height } = view.scene;
      return { x: (world.x / width) * innerWidth, y: (1 - world.y / height) * innerHeight };
    }, cell);
  }

  /** Waits for some milliseconds and the next frame, which a busy machine may draw much later. */
  private async wait(time: number): Promise<void> {
    await this.page.evaluate((time) => new Promise((resolve) => setTimeout(resolve, time)), time);
    await this.page.evaluate(() => new Promise(requestAnimationFrame));
  }
}
