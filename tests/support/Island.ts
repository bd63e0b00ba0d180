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
  /** The level as the player sees it, from 1. */
  level?: number;
  coins?: number;
  wands?: number;
  energy?: number;
  server?: GameServer;
  /** Build settings of a platform. Without them, the player needs no login. */
  build?: Build;
  /** Platform id of a player who is already logged in, on the local stand-in of Facebook. */
  facebookId?: string;
}

/** Two unfinished quests: with these, the game starts no others. */
const quests = { quests: ['r_bonusmerge', 'r_builditems'].map((id) => ({ id, goal: 99 })) };

/** Magic bugs take touches away from the units below them. These come after ten minutes at the earliest. */
const pixels = { level: 4, time: Date.now() };

/** All timed events have just ended, so none begins during a test. */
const restingMissions = () => Object.values(missionTypes).map((type) => ({ type, lastRemoved: Date.now() }));

/** A player with this hero doesn't get the opening. Its cell is at the edge, out of the way of other units. */
const hero: FieldRecord = { code: 'dwarf', stage: 1, x: 32, y: 40 };

/** Centers the first land, so that no drag comes near the screen's edge and scrolls the map. */
const scrollCell = { x: 34, y: 43 };

export const PLAYER = '__tester';

/** A small window shows the same scene and is drawn much faster. */
const smallScreen = { width: 667, height: 375, hasTouch: true };

/** Fields of nodes that contain a name or caption. */
interface ButtonNames {
  adviceTarget: string;
  settings: { text?: string };
  /** Model of a counter at the top. */
  item: { config?: { name: string } };
  /** Model of an icon at the side. */
  model: { config?: { name: string } };
}

/** A running game with the given units on the first land, controlled by touches. */
export class Island {
  readonly finger: Finger;

  static async open(
    units: readonly FieldRecord[],
    { level = 3, coins = 100, wands = 0, energy = 75, server, build, facebookId }: IslandOptions = {},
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
    const player = { id: facebookId ?? PLAYER, gold: 1000, level: level - 1, exp: 0, registered: Date.now() };
    const records = {
      '': player,
      _lives: { amount: energy, max: 75 },
      _level_0x0: game,
      _zoom: 1.2,
      // The introduction of the daily goals is done.
      _forces: [10],
      _missions: restingMissions(),
      ...(facebookId && { _fake_facebook_logging_time: Date.now() }),
      ...Object.fromEntries(cells),
    };
    const stored = Object.fromEntries(Object.entries(records).map(([key, value]) => [key, JSON.stringify(value)]));
    return new Island(await openGame({ stored, server, build, ...smallScreen }));
  }

  /** Opens a browser without stored data for the player whose island is on the server. */
  static async openElsewhere(server: GameServer): Promise<Island> {
    return new Island(await openGame({ stored: { '': JSON.stringify({ id: PLAYER }) }, server, ...smallScreen }));
  }

  constructor(readonly page: Page) {
    this.finger = new Finger(page);
  }

  // ——— Touches ———

  async tap(cell: Cell): Promise<void> {
    await this.rest();
    await this.finger.tap(await this.locate(cell));
  }

  /** Drags the unit of the first cell through the others and drops it on the last one. */
  async carry(...cells: Cell[]): Promise<void> {
    await this.pickUp(...cells);
    await this.finger.lift();
  }

  /** Like `carry`, but doesn't drop the unit. */
  async pickUp(...cells: Cell[]): Promise<void> {
    // An island that has just come from the server can be rebuilt while the finger goes down: try again.
    for (let attempt = 0; attempt < 3; attempt++) {
      await this.rest();
      const [start, ...way] = await Promise.all(cells.map((cell) => this.locate(cell)));
      await this.finger.press(start!);
      await this.finger.slide(start!, ...way);
      if (await this.page.evaluate(() => !!Game.currentGame?.map.dragging)) return;
      await this.finger.lift();
      await this.wait(1000);
    }
    throw new Error(`The island ignored the drag of the unit at ${cells[0]!.x},${cells[0]!.y}`);
  }

  /** Taps a button, counter or icon, found by its caption or name. */
  async press(name: string): Promise<void> {
    await this.finger.tap(await this.locateButton(name));
  }

  /** Waits for a button, counter or icon, and returns its place once it can be tapped. */
  async locateButton(name: string): Promise<Place> {
    await expect.poll(() => this.findButtons(name)).not.toEqual([]);
    // Windows open with an animation, and a price can be paid after 0.7 s: wait until the button stands still.
    let place: Place | undefined;
    let before: Place | undefined;
    do {
      before = place;
      await this.wait(360);
      place = (await this.findButtons(name)).at(-1);
    } while (!place || place.x !== before?.x || place.y !== before.y);
    return place;
  }

  // ——— State ———

  /** Returns the keys of the units, such as "wood_0", by cell, without the hero. */
  async listUnits(): Promise<Record<string, string>> {
    return this.page.evaluate(() => {
      const units = Game.currentGame!.map.listAvailableUnits().filter(({ code }) => code !== 'dwarf');
      return Object.fromEntries(units.map((unit) => [`${unit.x},${unit.y}`, unit.getKey()]).sort());
    });
  }

  /** Waits until the island has exactly these units. */
  async expectUnits(units: Record<string, string>): Promise<void> {
    await expect.poll(() => this.listUnits()).toEqual(units);
  }

  /** Waits until the focus is free, all units are in their cells, and the map stands still and takes touches. */
  async rest(): Promise<void> {
    await waitFor(this.page, () => {
      const game = Game.currentGame;
      // While an island opens, the focus is free for moments, also before the intro, which pays a mini-game's result.
      // An island from the server opens again.
      if (!game?.initStageRunned || quarvel.scenes.runningScene()?.needDisplayIntro !== false) return false;
      const { map, isScrollProcessing } = game;
      const isInPlace = (unit: Unit) => {
        const view = unit.onGetView() as UnitView | undefined;
        // Only the first cell of a large unit has a view. The view of a merged unit starts small.
        return view ? view.parent === view.getCell() && view.scaleX === 1 : !!unit.head;
      };
      const isFree = !quarvel.metha.isFocused() && quarvel.metha.isControlEnabled('map2d');
      return isFree && !isScrollProcessing() && map.listAvailableUnits().every(isInPlace);
    });
    // A window that has just closed still swallows touches.
    await this.wait(300);
  }

  async reload(): Promise<void> {
    await this.page.reload();
    await waitForIsland(this.page);
  }

  /** Returns the centers of visible buttons, counters and icons with this caption or name, in pixels of the page. */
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

  /** Returns the center of a unit in the cell, in pixels of the page. */
  async locate(cell: Cell): Promise<Place> {
    return this.page.evaluate(({ x, y }) => {
      const view = Game.currentGame?.map.getView() as Map2dView;
      const place = view.alignInIsometricGrid(x, y);
      const world = view.animations.convertToWorldSpace({ x: place.x, y: place.y + 15 });
      const { width, height } = view.scene;
      return { x: (world.x / width) * innerWidth, y: (1 - world.y / height) * innerHeight };
    }, cell);
  }

  /** Waits for some milliseconds and then for a frame: a busy machine may draw none in that time. */
  private async wait(time: number): Promise<void> {
    await this.page.evaluate((time) => new Promise((resolve) => setTimeout(resolve, time)), time);
    await this.page.evaluate(() => new Promise(requestAnimationFrame));
  }
}
