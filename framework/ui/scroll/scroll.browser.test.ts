import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { director, Node } from '../../../engine';
import { finger, play } from '../../../engine/testing/startEngine';
import { Button } from '../buttons/Button';
import type { FixedWidthScene } from '../scene/FixedWidthScene';
import { startToolkit } from '../testing/startToolkit';
import { ScrollView, type ScrollViewOptions } from './ScrollView';

let scene: FixedWidthScene;
let now = 0;

beforeAll(async () => {
  vi.spyOn(performance, 'now').mockImplementation(() => now);
  vi.spyOn(Event.prototype, 'timeStamp', 'get').mockImplementation(() => now);
  director.pause();
  scene = await startToolkit({ width: 1000, height: 1334 });
});
beforeEach(() => {
  now += 10_000;
});

/** Creates a list with ten rows of 100 in a view of height 400, in the lower left corner of the scene. */
function createList(options?: ScrollViewOptions, anchor = 0.5) {
  const content = new Node();
  content.setContentSize(300, 1000);
  for (let index = 0; index < 10; index++) {
    const row = new Node();
    row.setContentSize(300, 100);
    row.setAnchorPoint(anchor, anchor);
    row.setPosition(300 * anchor, 900 - index * 100 + 100 * anchor);
    content.addChild(row);
  }
  const view = new ScrollView(content, options);
  view.setContentSize(300, 400);
  view.setAnchorPoint(0, 0);
  view.setPosition(0, 0);
  view.scrollToDefault();
  scene.removeAllChildren();
  scene.addChild(view);
  return { view, content, place: () => Math.round(view.getContainerPosition().y) };
}

const drag = (from: number, to: number, milliseconds: number) => {
  finger('down', 100, from);
  for (let step = 1; step <= 5; step++) {
    now += milliseconds / 5;
    finger('move', 100, from + ((to - from) * step) / 5);
  }
};

test('the content follows a drag, at half speed beyond its border, and returns', () => {
  const { place } = createList();
  expect(place()).toBe(300);
  drag(100, 200, 1000);
  expect(place()).toBe(200);
  finger('up', 100, 200);
  play(0.1);
  expect(place()).toBe(200);
  drag(300, 100, 1000);
  expect(place()).toBeGreaterThan(300);
  expect(place()).toBeLessThan(400);
  finger('up', 100, 100);
  play(1.1);
  expect(place()).toBe(300);
});

test('a throw continues, brakes beyond the border and returns, and a touch stops it', () => {
  const { place, view } = createList();
  drag(100, 200, 100);
  finger('up', 100, 200);
  play(0.2);
  const flying = place();
  expect(flying).toBeLessThan(150);
  finger('down', 100, 200);
  play(0.2);
  expect(place()).toBe(flying);
  finger('up', 100, 200);
  drag(100, 390, 150);
  finger('up', 100, 390);
  let lowest = 0;
  for (let step = 0; step < 40; step++) {
    play(0.02);
    lowest = Math.min(lowest, place());
  }
  expect(lowest).toBeLessThan(-300);
  expect(lowest).toBeGreaterThan(-420);
  play(3);
  expect(place()).toBe(-300);
  expect(view.scrollHandler.isProcessing()).toBe(false);
});

test('a row of equal items comes to rest where an item begins, after a throw and after a slow drag', () => {
  const content = new Node();
  content.setContentSize(2000, 100);
  content.addChild(new Node());
  const view = new ScrollView(content);
  view.setContentSize(500, 100);
  view.setAnchorPoint(0, 0);
  view.snapStep = 200;
  scene.removeAllChildren();
  scene.addChild(view);
  view.scrollToPoint({ x: view.min.x, y: 0 });
  const pull = (way: number, milliseconds: number) => {
    finger('down', 450, 50);
    now += milliseconds;
    finger('move', 450 - way, 50);
    finger('up', 450 - way, 50);
    play(9);
    return Math.round(view.getContainerPosition().x - view.min.x);
  };
  expect(pull(130, 5000)).toBe(200);
  const thrown = pull(120, 100);
  expect(thrown).toBeGreaterThan(400);
  expect(thrown % 200).toBe(0);
});

test("a touch that moves along the list from a button scrolls and doesn't press", () => {
  const { content, place } = createList();
  const clicked = vi.fn();
  const button = new Button({ noBg: true, width: 300, height: 100, onClicked: clicked });
  button.setPosition(150, 50);
  content.children[1]!.addChild(button);
  drag(240, 340, 1000);
  finger('up', 100, 340);
  expect(clicked).not.toHaveBeenCalled();
  expect(place()).toBe(220);
  finger('down', 100, 340);
  finger('up', 100, 340);
  expect(clicked).toHaveBeenCalledOnce();
  // The button may be removed meanwhile: the list keeps the touch until its end.
  drag(340, 240, 1000);
  expect(place()).toBe(300);
  button.removeFromParent();
  finger('move', 100, 260);
  expect(place()).toBe(280);
  finger('up', 100, 260);
  drag(240, 340, 1000);
  expect(place()).toBe(180);
  finger('up', 100, 340);
});

test('the wheel accelerates and changes direction at once', () => {
  const { place } = createList();
  const roll = (deltaY: number) => {
    const box = director.canvas!.getBoundingClientRect();
    const event = { deltaY, clientX: box.left + 100, clientY: box.bottom - 100, bubbles: true, cancelable: true };
    director.canvas!.dispatchEvent(new WheelEvent('wheel', event));
    now += 120;
    play(0.12);
  };
  roll(100);
  const first = 300 - place();
  expect(first).toBeGreaterThan(0);
  roll(100);
  roll(100);
  const down = place();
  expect(300 - down).toBeGreaterThan(3 * first);
  roll(-100);
  expect(place()).toBeGreaterThan(down);
});

test.each([
  ['full check', ScrollView.CHILDREN_VISIBILITY_FULLCHECK, 0.5],
  ['full check, rows placed by their corner', ScrollView.CHILDREN_VISIBILITY_FULLCHECK, 0],
  ['linear check', ScrollView.CHILDREN_VISIBILITY_LINEAR, 0.5],
] as const)('only rows outside the view are hidden (%s)', (_name, childrenVisibility, anchor) => {
  const { view, content } = createList({ childrenVisibility }, anchor);
  const shown = () => content.children.flatMap((row, index) => (row.visible ? [index] : [])).join();
  expect(shown()).toBe('0,1,2,3,4');
  view.scrollTo(ScrollView.SCROLLS.LOWER_RIGHT);
  expect(shown()).toBe('5,6,7,8,9');
  view.scrollToPercent(50);
  expect(shown()).toBe('2,3,4,5,6,7');
});

test('a scroll to a node has ended when it calls back, and one beyond the border ends there', () => {
  const { view, content, place } = createList();
  const done = vi.fn(place);
  view.scrollToMakeNodeVisible(content.children[5]!, 0.3, { callback: done });
  play(0.2);
  expect(done).not.toHaveBeenCalled();
  play(0.3);
  expect(done.mock.results).toEqual([{ type: 'return', value: 100 }]);
  view.scrollToMakeNodeVisible(content.children[0]!, 0, { callback: done });
  play(0.02);
  expect(done).toHaveLastReturnedWith(300);
  view.scrollToMakeNodeVisible(content.children[5]!);
  play(0.02);
  expect(place()).toBe(100);
  expect(view.isNodeVisible(content.children[5]!)).toBe(true);
  view.scrollTo({ x: 0, y: -500 });
  expect(place()).toBe(-300);
});

test('a jump ends a running scroll, whose caller goes on', () => {
  const { view, place } = createList();
  const done = vi.fn();
  view.scrollTo(ScrollView.SCROLLS.LOWER_RIGHT, 1, { callback: done });
  play(0.1);
  view.scrollTo(ScrollView.SCROLLS.CENTER);
  expect(done).toHaveBeenCalledOnce();
  play(0.1);
  expect(place()).toBe(0);
});

test('two fingers zoom without scrolling, and the wheel zooms in steps within the limits', () => {
  const { view, place } = createList({ zoom: true });
  const before = place();
  view.zoomHandler!.enablePinchZoom();
  finger('down', 100, 100);
  finger('down', 200, 200, { pointerId: 2 });
  finger('move', 250, 300, { pointerId: 2 });
  play(0.02);
  expect(view.zoom).toBeGreaterThan(1.1);
  expect(view.centerNode.scaleX).toBe(view.zoom);
  expect(place()).toBe(before);
  // A third finger replaces the first one.
  const { zoom } = view;
  finger('down', 250, 50, { pointerId: 3 });
  finger('up', 100, 100);
  finger('move', 251, 300, { pointerId: 2 });
  play(0.02);
  expect(view.zoom).toBe(zoom);
  finger('up', 251, 300, { pointerId: 2 });
  finger('up', 250, 50, { pointerId: 3 });
  for (let step = 0; step < 12; step++) {
    view.zoomHandler!.handleMouseScroll(100);
    view.zoomHandler!.handleMouseScroll(100);
    play(0.02);
  }
  expect(view.zoom).toBe(2);
  view.zoomTo(0.1, 0.2);
  play(0.1);
  expect(view.zoom).toBeLessThan(2);
  play(0.3);
  expect(view.zoom).toBe(0.8);
  // A touch pad sends a small step every frame.
  for (let frame = 0; frame < 20; frame++) {
    now += 20;
    view.zoomHandler!.handleMouseScroll(4);
    play(0.02);
  }
  expect(view.zoom).toBeCloseTo(1.1);
});

test('two fingers also zoom when both are on buttons of the map, and neither press nor scroll', () => {
  const { view, content, place } = createList({ zoom: true });
  const before = place();
  view.zoomHandler!.enablePinchZoom();
  const onClicked = vi.fn();
  for (const row of content.children) {
    const button = new Button({ text: 'A', width: 300, height: 90, ignoreOnTouchMoved: true, onClicked });
    row.put(button);
  }
  finger('down', 100, 150);
  finger('down', 200, 250, { pointerId: 2 });
  finger('move', 60, 110);
  finger('move', 250, 300, { pointerId: 2 });
  finger('move', 50, 80);
  play(0.02);
  expect(view.zoom).toBeGreaterThan(1.1);
  expect(place()).toBe(before);
  finger('up', 50, 80);
  finger('up', 250, 300, { pointerId: 2 });
  expect(onClicked).not.toHaveBeenCalled();
});

test.each([
  { case: 'after a pinch with the thumb on it first', first: 'thumb', pause: 0, way: 14, clicks: 0 },
  { case: 'after a pinch with the thumb on it later', first: 'other', pause: 0, way: 14, clicks: 0 },
  { case: 'while another finger drags the map', first: 'other', pause: 500, way: 50, clicks: 0 },
  { case: 'while another finger scrolls a list', first: 'thumb', pause: 500, way: 50, isList: true, clicks: 0 },
  { case: 'under a resting thumb after another finger has tapped', first: 'thumb', pause: 800, way: 0, clicks: 0 },
  { case: 'when its thumb rolls beside a resting one', first: 'other', pause: 800, way: 0, roll: 28, clicks: 1 },
  { case: 'beside a finger that rolls a little', first: 'other', pause: 500, way: 10, clicks: 1 },
  { case: 'beside a finger that has dragged before', first: 'other', pause: 500, drag: 90, way: 0, clicks: 1 },
  { case: 'together with another tap', first: 'thumb', pause: 50, way: 3, clicks: 1 },
])('a button counts $clicks clicks $case', ({ first, pause, drag = 0, way, roll = 0, isList, clicks }) => {
  const { view, content } = createList({ zoom: !isList });
  view.zoomHandler?.enablePinchZoom();
  const onClicked = vi.fn();
  for (const row of content.children) row.put(new Button({ text: 'A', width: 90, height: 90, onClicked }));
  const other = (what: 'down' | 'move' | 'up', offset = 0) =>
    finger(what, 200 + offset, 250 + offset, { pointerId: 2 });
  const thumb = (what: 'down' | 'move' | 'up', offset = 0) => finger(what, 150 + offset, 150, { pointerId: 3 });
  if (first === 'thumb') thumb('down');
  else other('down');
  if (drag) other('move', drag);
  now += pause;
  if (first === 'thumb') other('down');
  else thumb('down');
  other('move', drag + way);
  thumb('move', roll);
  other('up', drag + way);
  thumb('up', roll);
  expect(onClicked).toHaveBeenCalledTimes(clicks);
});
