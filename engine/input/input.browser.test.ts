import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import {
  Clip,
  ColorLayer,
  director,
  engineHooks,
  type Listening,
  listenAllTouches,
  listenKeyboard,
  listenMouse,
  listenTouch,
  Node,
  type Scene,
  type Touch,
  type TouchHandlers,
} from '..';
import { add, colorAt, finger, startEngine } from '../testing/startEngine';

let scene: Scene;
let heard: string[];
const take = () => heard.splice(0);
beforeEach(async () => {
  scene = await startEngine();
  heard = [];
});
const fixed: Listening[] = [];
afterEach(() => {
  vi.restoreAllMocks();
  for (const listening of fixed.splice(0)) listening.remove();
});

/** Records the calls of a listener that claims touches only when told to. */
function listen(target: Node | number, name: string, handlers: Partial<TouchHandlers> = {}) {
  const onBegan = () => {
    heard.push(name);
    return false;
  };
  fixed.push(listenTouch(target, { onBegan, ...handlers }));
}
function tap(x = 10, y = 10): string[] {
  finger('down', x, y);
  finger('up', x, y);
  return take();
}

test('a touch has the right location, also after the page has moved the canvas', () => {
  const places: Touch['location'][] = [];
  fixed.push(listenTouch(scene, { onBegan: ({ location }) => places.push(location) > 0 }));
  tap(10, 20);
  director.canvas!.style.transform = 'translate(30px, 15px)';
  tap(10, 20);
  director.canvas!.style.transform = '';
  const [before, after] = places;
  expect(after!.x).toBeCloseTo(before!.x);
  expect(after!.y).toBeCloseTo(before!.y);
});

test('the front-most node receives a touch first, between the fixed priorities', () => {
  const back = add(scene, new Node());
  const front = add(scene, new Node());
  const behindFront = add(front, new Node(), 0, 0, -1);
  const onFront = add(front, new Node());
  listen(2, 'after all');
  listen(-1, 'tooltip');
  listen(-100, 'inspector');
  listen(front, 'front, pinch');
  listen(onFront, 'child');
  listen(back, 'back');
  listen(front, 'front, scroll');
  listen(behindFront, 'child behind');
  listen(new Node(), 'outside');
  const nodes = ['child', 'front, pinch', 'front, scroll', 'child behind', 'back'];
  expect(tap()).toEqual(['inspector', 'tooltip', ...nodes, 'after all']);
  back.zOrder = 1;
  onFront.removeFromParent({ cleanup: false });
  front.removeFromParent();
  back.addChild(onFront);
  expect(tap()).toEqual(['inspector', 'tooltip', 'child', 'back', 'after all']);
});

test('a claimed touch sends its listener all events, and nodes behind it none', () => {
  const node = add(scene, new Node());
  const note = (name: string) => (touch: { location: { x: number; y: number }; previousLocation: { x: number } }) => {
    heard.push(`${name} ${touch.location.x},${touch.location.y} from ${touch.previousLocation.x}`);
    return true;
  };
  const handlers = {
    onBegan: note('began'),
    onMoved: note('moved'),
    onEnded: note('ended'),
    onCancelled: note('lost'),
  };
  listen(scene, 'behind');
  const top = listenTouch(node, handlers);
  finger('down', 10, 20);
  finger('move', 30, 20);
  finger('up', 40, 25);
  finger('move', 50, 20);
  expect(take()).toEqual(['began 10,20 from 10', 'moved 30,20 from 10', 'ended 40,25 from 30']);
  finger('down', 10, 20);
  finger('cancel', 10, 20);
  expect(take()).toEqual(['began 10,20 from 10', 'lost 10,20 from 10']);
  finger('down', 10, 20);
  finger('down', 50, 20);
  finger('up', 50, 20);
  expect(take().map((event) => event.split(' ')[0])).toEqual(['began', 'lost', 'began', 'ended']);
  finger('down', 10, 20);
  top.remove();
  finger('up', 10, 20);
  expect(take()).toEqual(['began 10,20 from 10']);
  expect(tap()).toEqual(['behind']);
});

test('an unclaimed touch reaches all listeners, until one of them stops an event', () => {
  const node = add(scene, new Node());
  const claim = () => true;
  const zoom = (touch: Touch) => {
    heard.push('zoom');
    if (touch.location.x > 20) touch.stop();
  };
  listen(node, '', { onBegan: claim, swallow: false, onMoved: zoom });
  listen(scene, '', { onBegan: claim, onMoved: () => heard.push('scroll') });
  listenAllTouches(scene, { onMoved: (touches) => heard.push(`all ${touches.length}`) });
  finger('down', 10, 10);
  finger('move', 20, 10);
  expect(take()).toEqual(['zoom', 'scroll', 'all 1']);
  finger('move', 30, 10);
  expect(take()).toEqual(['zoom']);
  finger('up', 30, 10);
});

test('each finger has its own touch', () => {
  const ends: number[] = [];
  listen(scene, '', { onBegan: () => true, onEnded: ({ id, startLocation }) => ends.push(id, startLocation.x) });
  finger('down', 10, 10);
  finger('down', 100, 10, { pointerId: 2 });
  finger('up', 50, 10, { pointerId: 2 });
  finger('up', 50, 10);
  expect(ends).toEqual([2, 100, 1, 10]);
});

test('neither a lost pointerup nor a failing handler blocks other listeners', () => {
  const report = vi.spyOn(engineHooks, 'report').mockImplementation(() => {});
  const onBegan = () => true;
  const onEnded = () => {
    throw new Error('broken');
  };
  listen(add(scene, new Node()), '', { onBegan, onEnded, swallow: false });
  const onCancelled = ({ location }: Touch) => heard.push(`lost at ${location.x}`);
  listen(scene, '', { onBegan, onEnded: () => heard.push('ended'), onCancelled });
  finger('down', 10, 10, { pointerId: 2 });
  finger('down', 50, 10, { pointerId: 3, isPrimary: true });
  finger('up', 50, 10, { pointerId: 3 });
  expect(take()).toEqual(['lost at 10', 'ended']);
  expect(report).toHaveBeenCalledExactlyOnceWith(new Error('broken'));
});

test("touches don't reach the hidden part of a clipped node", () => {
  const clip = add(scene, new Clip(50, 50), 100, 100);
  const child = add(clip, new ColorLayer(0xff0000, 200, 200));
  listen(child, 'child');
  expect(tap(120, 120)).toEqual(['child']);
  expect(tap(180, 180)).toEqual([]);
  expect([colorAt(120, 120), colorAt(180, 180)]).toEqual(['ff0000', '000000']);
});

test('mouse, wheel and key events reach their listeners until one stops them', () => {
  listenMouse(add(scene, new Node()), {
    onMove: ({ location, stop }) => {
      heard.push(`front ${location.x}`);
      stop();
    },
  });
  listenMouse(scene, {
    onMove: () => heard.push('back'),
    onWheel: ({ wheel }) => heard.push(wheel > 0 ? 'up' : 'down'),
  });
  const keys = listenKeyboard(2, { onPressed: (key) => heard.push(key) });
  finger('move', 70, 10, { pointerType: 'mouse' });
  director.canvas!.dispatchEvent(new WheelEvent('wheel', { deltaY: -100 }));
  window.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape' }));
  keys.remove();
  window.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape' }));
  expect(take()).toEqual(['front 70', 'up', 'Escape']);
});

test('a node over the shadow is drawn and touched above it, and below the window', () => {
  const square = (color: number, zOrder: number, x = 0) => add(scene, new ColorLayer(color, 100, 100), x, 0, zOrder);
  const map = square(0x00ff00, 0);
  const raised = add(map, new ColorLayer(0xff0000, 60, 60));
  const onRaised = add(raised, new ColorLayer(0xffffff, 20, 20));
  const heardOnly = add(map, new Node());
  const above = square(0xffff00, 1, 200);
  const shadow = new ColorLayer(0x000011, 400, 300);
  vi.spyOn(engineHooks, 'isShadowLayer').mockImplementation((node) => node === shadow);
  add(add(scene, new Node(), 0, 0, 20), shadow);
  const window = square(0x0000ff, 21, 40);
  for (const [name, node] of Object.entries({ map, raised, onRaised, heardOnly, above, window })) {
    listen(node, name);
  }
  expect([10, 30, 50, 90].map((x) => colorAt(x, 10))).toEqual(['000011', '000011', '0000ff', '0000ff']);
  expect(tap()).toEqual(['window', 'above', 'heardOnly', 'onRaised', 'raised', 'map']);

  raised.setOverShadow(true);
  onRaised.setOverShadow(true);
  heardOnly.setListenersOverShadow(true);
  expect([10, 30, 50, 90].map((x) => colorAt(x, 10))).toEqual(['ffffff', 'ff0000', '0000ff', '0000ff']);
  expect(tap()).toEqual(['window', 'heardOnly', 'onRaised', 'raised', 'above', 'map']);

  shadow.visible = false;
  expect([10, 30, 50, 70].map((x) => colorAt(x, 10))).toEqual(['ffffff', 'ff0000', 'ff0000', '0000ff']);
  expect(tap()).toEqual(['onRaised', 'raised', 'window', 'above', 'heardOnly', 'map']);

  raised.setOverShadow(false);
  onRaised.setOverShadow(false);
  shadow.visible = true;
  expect(colorAt(30, 10)).toBe('000011');
});

test('a node can be drawn over the shadow although its map moves as one', () => {
  const map = add(scene, new Node());
  map.movesAsOne = true;
  map.setScale(2);
  const thing = add(map, new ColorLayer(0xff0000, 20, 20), 10, 10);
  add(scene, new ColorLayer(0x0000ff, 400, 300), 0, 0, 1);
  const look = () => [colorAt(30, 30), colorAt(80, 30)];
  expect(look()).toEqual(['0000ff', '0000ff']);
  thing.setOverShadow(true);
  expect(look()).toEqual(['ff0000', '0000ff']);
  map.x = 50;
  expect(look()).toEqual(['0000ff', 'ff0000']);
  thing.setOverShadow(false);
  expect(look()).toEqual(['0000ff', '0000ff']);
});
