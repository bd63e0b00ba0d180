/*
 * Drives the pointer helpers with simulated fingers and a mouse on a running engine, and checks
 * which callbacks run and how nodes change. Before each test a new scene gets a square node that
 * covers 100 to 200 on both axes. Dates and event timestamps share one fake clock, so time passes
 * for the throttles when a test calls `later`. Listeners stay on the node within a test, so a
 * later tap also reaches those added earlier.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { ColorLayer, director, engineHooks, listenTouch, Node, type Scene } from '../../../engine';
import { add, finger, startEngine } from '../../../engine/testing/startEngine';
import { applyHover, onClick, onDrag, onTouchBegan, type PointerTarget, removeHover } from '.';

let scene: Scene;
let node: ColorLayer;
beforeEach(async () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  // Touch times come from event timestamps. Without this link to the fake date, `later` would not
  // move them.
  vi.spyOn(Event.prototype, 'timeStamp', 'get').mockImplementation(() => Date.now());
  scene = await startEngine();
  node = add(scene, new ColorLayer(0xffffff, 100, 100), 100, 100);
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

const tap = (x = 150, y = 150) => {
  finger('down', x, y);
  finger('up', x, y);
};
const later = (milliseconds: number) => vi.setSystemTime(Date.now() + milliseconds);

describe('a click', () => {
  // The taps on the node come at 0, 300 and 600 ms. The second is dropped as 300 is below 500. The
  // third counts because the limit runs from the last counted click, not from the dropped one.
  test('counts once in half a second for each node', () => {
    const clicks: string[] = [];
    const other = add(scene, new ColorLayer(0, 50, 50));
    onClick(node, ({ x, y }) => clicks.push(`${x},${y}`));
    onClick(other, () => clicks.push('other'));
    tap(110, 120);
    later(300);
    tap();
    tap(20, 20);
    later(300);
    tap();
    expect(clicks).toEqual(['10,20', 'other', '50,50']);
  });

  test('ignores the second tap of a double tap that a slow device passes on late', () => {
    const click = vi.fn();
    const touchedAt = vi.spyOn(Event.prototype, 'timeStamp', 'get').mockReturnValue(1000);
    onClick(node, click);
    tap();
    later(1000);
    // The date has moved by 1000 ms, but the finger came down only 130 ms after the first touch. A
    // throttle that measured arrival would count this tap.
    touchedAt.mockReturnValue(1130);
    tap();
    expect(click).toHaveBeenCalledOnce();
  });

  test('needs a touch that starts and ends on the visible node', () => {
    const click = vi.fn();
    const behind = vi.fn();
    const group = add(scene, new Node());
    const button = add(group, new ColorLayer(0, 100, 100), 100, 100);
    onClick(button, click, { noThrottle: true });
    onClick(node, behind, { noThrottle: true });
    const slide = (from: number, to: number) => {
      finger('down', from, 150);
      finger('move', 390, 150);
      finger('up', to, 150);
    };
    // The first slide ends off the button and the second starts off it, so neither counts. The
    // third leaves the button on its way but returns, and that is enough.
    slide(150, 250);
    slide(250, 150);
    expect(click).not.toHaveBeenCalled();
    slide(150, 160);
    expect(click).toHaveBeenCalledOnce();
    expect(behind).not.toHaveBeenCalled();
    // Hiding the parent leaves the button's own `visible` unchanged, so this checks that ancestors
    // matter too. The tap then reaches the node behind.
    group.visible = false;
    tap();
    expect(click).toHaveBeenCalledOnce();
    expect(behind).toHaveBeenCalledOnce();
  });

  test('counts on a node that slides away from under the finger', () => {
    const click = vi.fn();
    onClick(node, click);
    finger('down', 150, 150);
    // The node now covers 300 to 400, so the finger goes up outside it. Unlike in the test before,
    // the finger itself has not moved.
    node.x += 200;
    finger('up', 150, 150);
    expect(click).toHaveBeenCalledOnce();
  });

  // In the first two rows, 15 + 15 = 30 is just within the threshold and 16 + 15 = 31 is beyond
  // it.
  test.each([
    [15, 15, 1, 1],
    [-16, 15, 1, 0],
    [30, 30, 3, 1],
    [-31, 0, 3, 0],
  ])(
    'a touch that moves by %d and %d, %d units a pixel, counts %d times with ignoreOnTouchMoved',
    (dx, dy, scale, times) => {
      const click = vi.fn();
      director.setDesignSize(400 * scale, 300 * scale);
      onClick(node, click, { ignoreOnTouchMoved: true });
      finger('down', 150, 150);
      finger('move', 150 + dx, 150 + dy);
      // Back at the start before the finger goes up, so a check of the end position alone would
      // miss the movement.
      finger('move', 150, 150);
      finger('up', 150, 150);
      expect(click).toHaveBeenCalledTimes(times);
    },
  );

  // The small button covers 140 to 160 and its neighbour 166 to 186 horizontally. A finger 11
  // units above the small one still reaches it, but not at 14. At 162 the gaps are 2 and 4 units,
  // so the nearer one wins. A mouse gets no such tolerance.
  test.each([
    ['just above the small button', 150, 171, 'small'],
    ['further above', 150, 174, 'large'],
    ['on its neighbour', 166, 150, 'neighbour'],
    ['between both, nearer to the small one', 162, 150, 'small'],
    ['between both, nearer to its neighbour', 164, 150, 'neighbour'],
    ['just above, with a mouse', 150, 171, 'large', 'mouse'],
  ])('%s reaches the target that was meant', (_, x, y, target, pointerType = 'touch') => {
    const clicks: string[] = [];
    onClick(node, () => clicks.push('large'));
    onClick(add(scene, new ColorLayer(0, 20, 20), 166, 140), () => clicks.push('neighbour'));
    onClick(add(scene, new ColorLayer(0, 20, 20), 140, 140), () => clicks.push('small'));
    finger('down', x, y, { pointerType });
    finger('up', x, y, { pointerType });
    expect(clicks).toEqual([target]);
  });

  test('beside a small bubble on a map belongs to the unit that it hits', () => {
    const click = vi.fn();
    let hasUnit = true;
    // Never takes the touch itself. It just reports whether the point hits something, which
    // outranks the tolerance around the bubble.
    listenTouch(node, { onBegan: () => false, hitsThing: () => hasUnit });
    onClick(add(node, new ColorLayer(0, 20, 20), 40, 40), click);
    tap(150, 171);
    expect(click).not.toHaveBeenCalled();
    hasUnit = false;
    tap(150, 171);
    expect(click).toHaveBeenCalledOnce();
  });

  test('is ignored by a filter, and where a scroll view clips the node', () => {
    const click = vi.fn();
    const view = add(scene, new ColorLayer(0, 40, 40), 120, 120);
    vi.spyOn(engineHooks, 'isCropContainer').mockImplementation((candidate) => candidate === view);
    const item = add(view, new ColorLayer(0, 100, 100));
    let allowed = true;
    onClick(item, click, { noThrottle: true, filter: () => allowed });
    // The item reaches from 120 to 220, but the view ends at 160. This tap is on the item and
    // outside the view.
    tap(170, 170);
    expect(click).toHaveBeenCalledTimes(0);
    tap(130, 130);
    expect(click).toHaveBeenCalledTimes(1);
    allowed = false;
    tap(130, 130);
    expect(click).toHaveBeenCalledTimes(1);
  });
});

test('a node changes its scale when it is hovered, pressed and selected', () => {
  const button: PointerTarget = node;
  button.baseScale = 2;
  applyHover(node);
  onClick(node, () => {}, { useInteractiveScale: true });
  const mouse = (x: number) => finger('move', x, 150, { pointerType: 'mouse' });
  mouse(150);
  // Hovered is 2 × 1.03 and pressed is 2 × 0.97. A cancelled press returns to the hovered scale
  // because the mouse is still there.
  expect(node.scaleX).toBeCloseTo(2.06);
  finger('down', 150, 150);
  expect(node.scaleX).toBeCloseTo(1.94);
  finger('cancel', 150, 150);
  expect(node.scaleX).toBeCloseTo(2.06);
  button.selected = true;
  button.selectedScale = 1.1;
  finger('down', 150, 150);
  // The selected scale, 2 × 1.1, replaces the pressed one.
  expect(node.scaleX).toBeCloseTo(2.2);
  finger('up', 150, 150);
  button.selected = false;
  mouse(20);
  expect(node.scaleX).toBe(2);
  removeHover(node);
  mouse(150);
  expect(node.scaleX).toBe(2);
});

test('a small mirrored node keeps its own scale when it was hovered', () => {
  node.setScale(-0.6, 0.6);
  node.setPosition(200, 100);
  applyHover(node);
  const mouse = (x: number) => finger('move', x, 120, { pointerType: 'mouse' });
  mouse(170);
  // Mirrored, the node reaches left from 200 to 140. The factor must keep the sign: -0.6 × 1.03 =
  // -0.618.
  expect(node.scaleX).toBeCloseTo(-0.618);
  mouse(20);
  expect([node.scaleX, node.scaleY]).toEqual([-0.6, 0.6]);
});

test('onTouchBegan calls back at the start of a touch', () => {
  const touched = vi.fn();
  onTouchBegan(node, touched);
  finger('down', 150, 160);
  // Checked before the finger goes up, so the call must come from the start of the touch.
  expect(touched).toHaveBeenCalledExactlyOnceWith({ x: 50, y: 60 });
  finger('up', 150, 160);
});

describe('a drag', () => {
  const listen = (options: Parameters<typeof onDrag>[1]) => {
    const log: string[] = [];
    onDrag(node, {
      onDragMove: ({ dx, dy }) => log.push(`move ${dx},${dy}`),
      onDragEnd: ({ dx, dy }) => log.push(`end ${dx},${dy}`),
      ...options,
    });
    return log;
  };

  test('begins after five units, is throttled, and always reports its last position', () => {
    const log = listen({ followPointer: true });
    finger('down', 150, 150);
    finger('move', 154, 150);
    expect(log).toEqual([]);
    finger('move', 155, 150);
    finger('move', 170, 150);
    later(50);
    finger('move', 180, 150);
    finger('move', 190, 150);
    finger('up', 190, 155);
    // The move of 4 is too short, and 20 falls within the throttle's 50 ms. The throttle also
    // holds back 40,0, but the end reports its position unthrottled.
    expect(log).toEqual(['move 5,0', 'move 30,0', 'move 40,5', 'end 40,5']);
    // The node follows throttled moves too, but not the final position of the touch, so y stays
    // 150.
    expect(node.getPosition()).toEqual({ x: 190, y: 150 });
  });

  test('needs a minimum distance, unless it is 0', () => {
    const log = listen({});
    finger('down', 150, 150);
    finger('move', 154, 150);
    finger('up', 154, 150);
    expect(log).toEqual([]);
    const taps = listen({ dragMinDist: 0 });
    tap();
    // No move came between down and up. With a distance of 0 the end reports a drag anyway.
    expect(taps).toEqual(['move 0,0', 'end 0,0']);
  });

  test('begins when onDragStart allows it, and ends when the system cancels the touch', () => {
    let allowed = false;
    const log = listen({ onDragStart: () => allowed });
    finger('down', 150, 150);
    finger('move', 170, 150);
    allowed = true;
    finger('move', 171, 150);
    finger('cancel', 171, 150);
    // Distances count from the start of the touch, not from the moment the drag was allowed. The
    // second move comes from the cancel, which ends a drag as lifting the finger does.
    expect(log).toEqual(['move 21,0', 'move 21,0', 'end 21,0']);
  });
});
