import { beforeAll, expect, test, vi } from 'vitest';
import { director, Node } from '../../../../engine';
import { finger } from '../../../../engine/testing/startEngine';
import { noop } from '../../../core/noop';
import { FingerView } from '../../../flow/forces/FingerView';
import { quarvel } from '../../../quarvel';
import type { FixedWidthScene } from '../../../ui/scene/FixedWidthScene';
import { startToolkit } from '../../../ui/testing/startToolkit';
import { NoMainMethaScene } from '../../metha/views/NoMainMethaScene';
import { type Building, WorldMap } from './WorldMap';

let scene: FixedWidthScene;

beforeAll(async () => {
  director.pause();
  scene = await startToolkit({ width: 1000, height: 1334 });
  Object.assign(quarvel.metha, { focus: 'map', getType: noop, hasLevelMap: noop, withSimpleMain: noop });
  quarvel.bundleLoader.getJson = () => ({ width: 4000, height: 3000 }) as never;
});

/** Opens a map with buildings of 100 × 100 at these places. */
function open(places: Record<string, [x: number, y: number]>) {
  const taps: string[] = [];
  const buildings = Object.entries(places).map(
    ([name, [, y]]): Building => ({
      name,
      y,
      isComplete: () => false,
      canTouch: () => true,
      onClick: () => taps.push(name),
    }),
  );
  const map = new WorldMap((building) => {
    const view = Object.assign(new Node(), { building });
    view.setContentSize(100, 100);
    view.setAnchorPoint(0.5, 0.5);
    view.setPosition(...places[building.name]!);
    return view;
  });
  map.setZoom(1);
  map.setPosition(director.size.width / 2, director.size.height / 2);
  map.showBuildings(buildings);
  scene.removeAllChildren();
  scene.addChild(map);
  director.step(0.1);
  return { map, taps, buildings };
}

test('a tap selects the nearer of two buildings, and a drag moves the map instead', () => {
  const { map, taps, buildings } = open({ far: [2000, 1530], near: [2000, 1500] });
  map.scrollTo(buildings[1], { instant: true });
  director.step(0.1);
  finger('down', 500, 667);
  finger('up', 500, 667);
  expect(taps).toEqual(['near']);
  const { x } = map.getContainerPosition();
  finger('down', 500, 667);
  finger('move', 560, 667);
  finger('up', 560, 667);
  expect([map.getContainerPosition().x, taps.length]).toEqual([x + 60, 1]);
});

test('the map covers the window at every zoom, and shows only the buildings near the view', () => {
  const { map, buildings } = open({ corner: [3990, 2990], start: [50, 50] });
  const done = vi.fn();
  map.scrollTo(buildings[0], { instant: true, done });
  director.step(0.1);
  const isVisible = () => buildings.map(({ name }) => map.buildingViews.get(name)!.visible);
  expect([map.getContainerPosition(), isVisible(), done.mock.calls.length]).toEqual([
    { x: 1000 - 4000, y: 1334 - 3000 },
    [true, false],
    1,
  ]);
  map.scrollTo(buildings[1], { done });
  // The callback comes before the map stands still.
  director.step(0.35);
  expect([done.mock.calls.length, map.getContainerPosition().x < 0]).toEqual([2, true]);
  director.step(0.4);
  director.step(0.1);
  expect([map.getContainerPosition(), isVisible()]).toEqual([{ x: 0, y: 0 }, [false, true]]);
  map.zoomTo({ zoom: 0.1, timeout: 100 });
  director.step(0.2);
  const { x, y } = map.getContainerPosition();
  expect(map.zoom).toBe(0.5);
  expect([x + 4000 >= map.width, y + 3000 >= map.height]).toEqual([true, true]);
});

test('the hand on a building stays hidden with its control while the map moves', () => {
  const { map, buildings } = open({ home: [2000, 1500], shop: [2100, 1500] });
  const { metha } = quarvel;
  quarvel.metha = {
    ...metha,
    registerControl: (_name: string, show: (visible: boolean) => void) => show(false),
  } as never;
  map.addTarget(buildings[0]!);
  quarvel.metha = metha;
  map.scrollTo(buildings[1], { instant: true });
  director.step(0.1);
  const hands: Node[] = [];
  map.runForAllChildren((node) => {
    if (node instanceof FingerView) hands.push(node);
  });
  expect(hands.map(({ visible }) => visible)).toEqual([false]);
});

test("the map scene has the game's controller show the buildings, and clears it when another scene starts", () => {
  const controller = { displayIntro: vi.fn(), clear: vi.fn() };
  const createMapController = vi.fn((_map: WorldMap) => controller);
  const playButton = { on: noop, getDisplayedLevel: noop, getLevelNo: () => 5 };
  Object.assign(quarvel, { playButton });
  Object.assign(quarvel.metha, { getMainObject: () => ({ createMapController }) });
  const town = new NoMainMethaScene();
  town.build();
  director.runScene(town);
  director.step(0.1);
  director.setDesignSize(1600, 1334);
  const [map] = createMapController.mock.calls[0]!;
  expect(map.width * map.zoom).toBeCloseTo(1600, 0);
  expect(controller.clear).not.toHaveBeenCalled();
  director.runScene(scene);
  director.step(0.1);
  expect(controller.clear).toHaveBeenCalledOnce();
});
