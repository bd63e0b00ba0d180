import { expect, test } from 'vitest';
import { COLORS } from '../framework/core/styles/COLORS';
import { ONE_HOUR } from '../framework/core/time/durations';
import type { Cell } from '../merge/model/Cell';
import type { Map2dView } from '../merge/views/map/Map2dView';
import type { UnitView } from '../merge/views/units/UnitView';
import { Island } from './support/Island';

/** Returns the player's amounts. */
const readPurse = () => {
  const { coins, wands, harvested } = Game.currentGame!;
  return { coins, wands, wheat: harvested.get('wheat'), rubies: quarvel.user.gold, energy: quarvel.lives.amount };
};

test('one finger scrolls, two fingers zoom, and a reload keeps position and zoom', async () => {
  // A unit in every cell: a pinch must work on units too.
  const cells = [42, 43, 44].flatMap((y) => [33, 34, 35, 36].map((x) => ({ x, y })));
  const island = await Island.open(cells.map((cell) => ({ code: 'wood', stage: 0, ...cell })));
  const units = await island.listUnits();
  const look = () =>
    island.page.evaluate(() => {
      const { map, getScrollZoom } = Game.currentGame!;
      return { cell: map.getScreenCenterCell()!, zoom: getScrollZoom()! };
    });
  await island.rest();
  const first = await look();
  await island.finger.pinch({ x: 333, y: 200 }, 40, 300);
  await island.rest();
  const { zoom } = await look();
  expect(zoom).toBeGreaterThan(first.zoom + 0.3);
  expect(await island.listUnits()).toEqual(units);
  const sea = { x: 100, y: 330 };
  await island.finger.press(sea);
  await island.finger.slide(sea, { x: 300, y: 330 });
  await island.finger.lift();
  await island.rest();
  const seen = await look();
  expect(seen.zoom).toBe(zoom);
  expect(seen.cell.x).toBeLessThan(first.cell.x);
  for (let visit = 0; visit < 2; visit++) {
    await island.reload();
    await island.rest();
    expect(await look()).toEqual(seen);
  }
  // During an animation, the target is saved.
  await island.page.evaluate(() => Game.currentGame!.map.onZoomTo({ zoom: 0.8, duration: 60 }));
  expect(await look()).toMatchObject({ zoom: 0.8 });
});

test('a pinch with a finger on a unit or on the button of a battle taps neither', async () => {
  const island = await Island.open([{ code: 'wood', stage: 4, unbuilt: true, x: 34, y: 43 }], { wands: 7 });
  const { finger, page } = island;
  await island.rest();
  const sea = { x: 100, y: 330 };
  for (const place of [await island.locateButton('openfog'), await island.locate({ x: 34, y: 43 })]) {
    await finger.spread(place, sea, { x: 140, y: 300 });
    await page.evaluate(() => new Promise(requestAnimationFrame));
    expect(await page.evaluate(() => quarvel.metha.focus)).toBe(false);
    expect(await island.findButtons('build')).toEqual([]);
  }
});

test('a second finger turns a drag that has just begun into a pinch, but a flick still counts', async () => {
  const island = await Island.open([{ code: 'wood', stage: 0, x: 34, y: 43 }], { wands: 7 });
  const cells = [34, 33].map((x) => ({ x, y: 43 }));
  /** Moves the unit, lands another finger on a button, and lifts both after some milliseconds. Returns the new zoom. */
  const drag = async (time: number) => {
    await island.rest();
    const places = await Promise.all([...cells.map((cell) => island.locate(cell)), island.locateButton('openfog')]);
    return island.page.evaluate(
      async ([[start, end, button], time]) => {
        const send = (type: string, pointerId: number, { x, y }: Cell) =>
          document
            .querySelector('canvas')!
            .dispatchEvent(new PointerEvent(type, { pointerId, clientX: x, clientY: y }));
        send('pointerdown', 1, start!);
        send('pointermove', 1, end!);
        send('pointerdown', 2, button!);
        if (time) send('pointermove', 1, { x: end!.x - 100, y: end!.y });
        if (time) await new Promise((resolve) => setTimeout(resolve, time));
        for (const finger of [1, 2]) send('pointerup', finger, end!);
        return Game.currentGame!.getScrollZoom()!;
      },
      [places, time] as const,
    );
  };
  expect(await drag(300)).toBeGreaterThan(1.21);
  await island.rest();
  await island.expectUnits({ '34,43': 'wood_0' });
  await drag(0);
  await island.expectUnits({ '33,43': 'wood_0' });
});

test('a unit in hand stays there while another finger touches a unit', async () => {
  const other = { x: 34, y: 44 };
  const island = await Island.open([
    { code: 'wood', stage: 0, x: 33, y: 42 },
    { code: 'wheat', stage: 0, ...other },
  ]);
  const cells = [33, 36].map((x) => ({ x, y: 42 }));
  await island.pickUp(...cells);
  await island.finger.press(await island.locate(cells[1]!), await island.locate(other));
  expect(await island.page.evaluate(() => !!Game.currentGame!.map.dragging)).toBe(true);
  await island.finger.lift();
  await island.expectUnits({ '34,44': 'wheat_0', '36,42': 'wood_0' });
});

test('prizes and timers above units are visible again after scrolling away and back', async () => {
  const island = await Island.open([
    { code: 'wood', stage: 4, unbuilt: true, x: 33, y: 42 },
    { code: 'woodsource', stage: 1, x: 35, y: 43 },
  ]);
  await island.tap({ x: 33, y: 42 });
  await island.press('build');
  await island.page.evaluate(() => {
    const stump = Game.currentGame!.map.getUnit(35, 43)!;
    stump.setPrizes([stump.create({ code: 'wood', stage: 0 })]);
  });
  const listCompany = () =>
    island.page.evaluate(() => {
      const list = [
        [35, 43, 'prize'],
        [33, 42, 'timer'],
      ] as const;
      return list.filter(([x, y, kind]) => {
        const view = Game.currentGame!.map.getUnit(x, y)!.onGetView() as UnitView;
        return view.getAdditionalView(kind)?.isDisplayed();
      });
    });
  const goTo = (x: number, y: number) =>
    island.page.evaluate(([x, y]) => Game.currentGame!.map.onCenterTo(x!, y!, { silent: true }), [x, y]);
  await expect.poll(listCompany).toHaveLength(2);
  await goTo(62, 44);
  await expect.poll(listCompany).toEqual([]);
  await goTo(34, 43);
  await expect.poll(listCompany).toHaveLength(2);
});

test('new units land on their cells with their bubbles, also after a merge preview', async () => {
  const { page } = await Island.open([]);
  await page.evaluate(async () => {
    const game = Game.currentGame!;
    const plants = Array.from({ length: 9 }, () => game.createUnit({ code: 'wheat', stage: 3 }));
    game.spawn(plants, { x: 33, y: 43 }, { parentWorldPosition: { x: 0, y: 0 } });
    const last = plants.at(-1)!;
    while (!last.onGetView()) await new Promise(requestAnimationFrame);
    last.onStartAnimateMerge({ x: last.x + 1, y: last.y });
    last.onStopAnimateMerge();
  });
  /** Returns how far each plant is from its cell, and its bubble from its place above the plant. */
  const listDistances = () =>
    page.evaluate(() =>
      Game.currentGame!.map.listAvailableUnits({ code: 'wheat' }).map((unit) => {
        const view = unit.onGetView() as UnitView;
        const bubble = view.getAdditionalView('prize');
        if (!bubble || view.parent !== view.getCell()) return undefined;
        const { x, y } = bubble;
        bubble.updatePosition();
        const distances = [Math.hypot(view.x, view.y), Math.hypot(bubble.x - x, bubble.y - y)];
        bubble.setPosition(x, y);
        return distances.map(Math.round);
      }),
    );
  await expect.poll(listDistances).toEqual(Array(9).fill([0, 0]));
});

test('turning the device during a drag doesn’t move the map, and the map’s boundaries hold', async () => {
  const island = await Island.open([{ code: 'wood', stage: 3, x: 33, y: 44 }]);
  const { page } = island;
  const look = () =>
    page.evaluate(async () => {
      for (let frame = 0; frame < 10; frame++) await new Promise(requestAnimationFrame);
      const { map } = Game.currentGame!;
      const { scroll } = map.getView() as Map2dView;
      return { center: map.getScreenCenterCell(), isBeyondEdge: scroll.scrollHandler.isOutOfBoundary() };
    });
  await island.pickUp({ x: 33, y: 44 }, { x: 35, y: 42 });
  const before = await look();
  await page.setViewportSize({ width: 375, height: 667 });
  expect(await look()).toEqual(before);
  await island.finger.lift();
  await island.rest();

  await page.evaluate(() => (Game.currentGame!.map.getView() as Map2dView).scroll.scrollTo({ x: 1e5, y: 0 }));
  await page.setViewportSize({ width: 667, height: 375 });
  expect(await look()).toMatchObject({ isBeyondEdge: false });
});

/** Drags a unit and drops it in the frame in which it reaches the cell. Returns its colour afterwards. */
async function fling(island: Island, from: Cell, to: Cell): Promise<number> {
  await island.rest();
  const places = await Promise.all([from, to].map((cell) => island.locate(cell)));
  return island.page.evaluate(async ([start, end]) => {
    const send = (type: string, { x, y }: Cell) =>
      document.querySelector('canvas')!.dispatchEvent(new PointerEvent(type, { clientX: x, clientY: y }));
    send('pointerdown', start!);
    send('pointermove', { x: start!.x - 40, y: start!.y });
    await new Promise(requestAnimationFrame);
    const unit = Game.currentGame!.map.dragging!;
    send('pointermove', end!);
    send('pointerup', end!);
    return (unit.onGetView() as UnitView).sprite.color;
  }, places);
}

test('a drop merges three equal units into one and five into two, whatever path the drag took', async () => {
  const island = await Island.open([
    { code: 'wood', stage: 0, x: 33, y: 42 },
    { code: 'wood', stage: 0, x: 34, y: 42 },
    { code: 'wood', stage: 0, x: 36, y: 43 },
    ...[33, 34, 35, 36].map((x) => ({ code: 'wheat', stage: 0, x, y: 44 })),
    { code: 'wheat', stage: 0, x: 33, y: 40 },
  ]);
  const wheat = { '33,40': 'wheat_0', '33,44': 'wheat_0', '34,44': 'wheat_0', '35,44': 'wheat_0', '36,44': 'wheat_0' };
  const sea = { x: 30, y: 40 };
  await island.carry({ x: 36, y: 43 }, sea);
  await island.expectUnits({ ...wheat, '33,42': 'wood_0', '34,42': 'wood_0', '36,43': 'wood_0' });
  expect(await fling(island, { x: 36, y: 43 }, sea)).toBe(COLORS.WHITE.hex);
  await island.carry({ x: 36, y: 43 }, sea, { x: 34, y: 42 });
  await island.expectUnits({ ...wheat, '34,42': 'wood_1' });
  await island.carry({ x: 33, y: 40 }, { x: 34, y: 44 });
  const units = Object.values(await island.listUnits()).sort();
  expect(units).toEqual(['wheat_1', 'wheat_1', 'wood_1']);
});

test('a tap opens one info panel; a second tap, a drag or a tutorial closes it', async () => {
  const island = await Island.open(
    [
      { code: 'wood', stage: 0, x: 33, y: 43 },
      { code: 'wheat', stage: 0, x: 36, y: 42 },
    ],
    { level: 6 },
  );
  const listPanels = () => island.findButtons('messages:InfoView.button.remove');
  await island.tap({ x: 33, y: 43 });
  await expect.poll(listPanels).toHaveLength(1);
  const [first] = await listPanels();
  await island.tap({ x: 36, y: 42 });
  await expect.poll(async () => (await listPanels()).map(({ x }) => x > first!.x)).toEqual([true]);
  await island.tap({ x: 36, y: 42 });
  await expect.poll(listPanels).toEqual([]);
  await island.tap({ x: 33, y: 43 });
  await expect.poll(listPanels).toHaveLength(1);
  await island.pickUp({ x: 36, y: 42 }, { x: 36, y: 41 });
  await expect.poll(listPanels).toEqual([]);
  await island.finger.lift();
  await island.tap({ x: 33, y: 43 });
  await expect.poll(listPanels).toHaveLength(1);
  await island.page.evaluate(() => Game.currentGame!.tutorial.showTutorial({ steps: [] }, () => {}));
  await expect.poll(listPanels).toEqual([]);
});

test('a worker builds a building site, finishes at once for rubies, and mines a tree for energy', async () => {
  const island = await Island.open([
    { code: 'wood', stage: 2, unbuilt: true, x: 33, y: 42 },
    { code: 'woodsource', stage: 1, x: 35, y: 43 },
  ]);
  const readSite = () => Game.currentGame!.map.getUnit(33, 42)!.toRecord();
  await island.tap({ x: 33, y: 42 });
  await island.press('build');
  await island.press('speedup');
  await expect.poll(() => island.page.evaluate(readSite)).toEqual({ code: 'wood', stage: 2 });
  await expect.poll(() => island.page.evaluate(readPurse)).toMatchObject({ coins: 101 });

  await island.tap({ x: 35, y: 43 });
  await island.press('energy');
  await expect.poll(() => island.page.evaluate(readPurse)).toMatchObject({ energy: 72 });
  await expect.poll(() => island.page.evaluate(() => !!Game.currentGame!.map.getUnit(35, 43)!.prizes)).toBe(true);
  await island.tap({ x: 35, y: 43 });
  await expect.poll(async () => Object.keys(await island.listUnits()).length).toBeGreaterThan(2);
});

test('taps collect coins and fruit and open a chest', async () => {
  const island = await Island.open([
    { code: 'coins', stage: 3, x: 33, y: 42 },
    { code: 'wheat', stage: 3, x: 35, y: 43 },
    { code: 'sacks', stage: 0, x: 33, y: 44 },
  ]);
  await island.rest();
  const coins = await island.locate({ x: 33, y: 42 });
  // Two fingers are one tap.
  await island.finger.spread(coins, coins, coins);
  await expect.poll(() => island.page.evaluate(readPurse)).toMatchObject({ coins: 110 });

  await island.tap({ x: 35, y: 43 });
  const findCrop = async () => Object.entries(await island.listUnits()).find(([, key]) => key === 'wheat_4')?.[0];
  await expect.poll(findCrop).toBeDefined();
  const [x, y] = (await findCrop())!.split(',').map(Number);
  await island.tap({ x: x!, y: y! });
  await expect.poll(() => island.page.evaluate(readPurse)).toMatchObject({ coins: 110, wheat: 1 });

  await island.tap({ x: 33, y: 44 });
  await island.press('messages:OpenChestWindow.button');
  await expect.poll(async () => Object.values(await island.listUnits())).not.toContain('sacks_0');
});

test('a reload keeps the result of every action, also of animations that were still running', async () => {
  const island = await Island.open(
    [
      { code: 'wood', stage: 7, unbuilt: true, x: 33, y: 42 },
      { code: 'wood', stage: 0, x: 35, y: 43 },
      { code: 'wheat', stage: 1, x: 33, y: 44 },
      { code: 'wands', stage: 3, x: 36, y: 41 },
    ],
    { level: 6 },
  );
  await island.tap({ x: 35, y: 43 });
  await island.press('messages:InfoView.button.remove');
  await island.press('messages:Yes');
  await island.pickUp({ x: 33, y: 44 }, { x: 35, y: 44 });
  await island.finger.lift();
  await island.tap({ x: 33, y: 42 });
  await island.press('build');
  await expect.poll(() => island.page.evaluate(() => Game.currentGame!.workers.listBusy().length)).toBe(1);
  await island.tap({ x: 36, y: 41 });
  await island.reload();
  await island.expectUnits({ '33,42': 'wood_7', '35,44': 'wheat_1' });
  expect(await island.page.evaluate(readPurse)).toMatchObject({ wands: 135, coins: 100 });
  const timeLeft = await island.page.evaluate(() => Game.currentGame!.workers.listBusy()[0]?.getTimeLeft());
  expect(timeLeft).toBeGreaterThan(ONE_HOUR);
  expect(timeLeft).toBeLessThan(2 * ONE_HOUR);
});
