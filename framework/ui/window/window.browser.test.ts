import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { director, Node } from '../../../engine';
import { finger, play } from '../../../engine/testing/startEngine';
import { appVisibility } from '../../core/platform/appVisibility';
import { quarvel } from '../../quarvel';
import { WaitWindow } from '../../windows/WaitWindow';
import { Button } from '../buttons/Button';
import { KeyboardController } from '../KeyboardController';
import { startToolkit } from '../testing/startToolkit';
import { WideMode } from '../WideMode';
import { type Decors, windowDecorators } from './Decors';
import { ShadowLayer } from './ShadowView';
import { Window, type WindowOptions } from './Window';
import { Windows } from './Windows';
import { windowSizes } from './windowSizes';
import { windowStyle } from './windowStyle';

const width = 1000;
const height = 1334;
let log: string[] = [];

class TestWindow extends Window {
  constructor(
    readonly label: string,
    private readonly more: WindowOptions = {},
  ) {
    super();
  }
  protected override listBundles(): string[] {
    return this.label === 'slow' ? ['levelupwindow'] : [];
  }
  protected override onWindowLoaded(): void {
    const content = new Node();
    content.setContentSize(400, 300);
    super.onWindowLoaded({ name: this.label, content, onClose: () => log.push(`${this.label} closed`), ...this.more });
  }
  protected override onShow(): void {
    log.push(`${this.label} shows`);
  }
  protected override onHide(): void {
    log.push(`${this.label} hides`);
  }
}

const tap = (x: number, y: number, endX = x) => {
  finger('down', x, y);
  finger('up', endX, y);
};
const nextTurn = () => new Promise((resolve) => setTimeout(resolve, 5));

/** Registers a late window and returns a function that completes its loading. */
function registerLate(name: string): () => void {
  let arrive = () => {};
  const code = new Promise<Record<string, typeof TestWindow>>((resolve) => {
    arrive = () => resolve({ [name]: TestWindow });
  });
  quarvel.windows.registerLate(name, () => code);
  return arrive;
}

beforeAll(() => director.pause());
beforeEach(async () => {
  await startToolkit({ width, height });
  quarvel.windows.register('WaitWindow', WaitWindow);
  log = [];
});

test('only the top window is visible, closing it shows the one below, and the flow continues after the last one', async () => {
  const goOn = vi.fn();
  const first = quarvel.windows.open(TestWindow, 'first');
  quarvel.metha.onceNoWindowsListener = goOn;
  expect(first.visible).toBe(true);
  const second = quarvel.windows.open(TestWindow, 'second');
  expect([first.visible, second.visible]).toEqual([false, true]);
  second.close();
  await nextTurn();
  expect(first.visible).toBe(true);
  expect(goOn).not.toHaveBeenCalled();
  first.close();
  await nextTurn();
  expect(goOn).toHaveBeenCalledOnce();
  expect(log.join()).toBe('first shows,first hides,second shows,first shows,second closed,first closed');
});

test("only the level editor's own windows open in its scene, and the flow continues past the others", async () => {
  class EditorWindow extends TestWindow {
    override readonly editorWindow = true;
  }
  const isEditorScene = vi.spyOn(quarvel.environment, 'isEditorScene').mockReturnValue(true);
  const goOn = vi.fn();
  quarvel.metha.onceNoWindowsListener = goOn;
  quarvel.windows.open(TestWindow, "the game's");
  await nextTurn();
  expect([log, goOn.mock.calls.length]).toEqual([[], 1]);
  quarvel.windows.open(EditorWindow, "the editor's").close();
  isEditorScene.mockRestore();
  expect(log).toEqual(["the editor's shows", "the editor's closed"]);
});

test('a hint that outlives its window lowers the shadow again', () => {
  class Hint extends TestWindow {
    override readonly windowForce = true;
  }
  const { windows } = quarvel;
  const lower = vi.spyOn(windows, 'onMoveShadowDown');
  const covered = windows.open(TestWindow, 'covered');
  const hint = windows.open(Hint, 'hint');
  covered.close();
  hint.close();
  expect(lower).toHaveBeenCalledOnce();
});

test('a window without parameters can be opened with arguments', () => {
  class PlainWindow extends Window {
    protected override onWindowLoaded(): void {
      super.onWindowLoaded({ name: 'plain', content: new Node() });
    }
  }
  quarvel.windows.register('PlainWindow', PlainWindow);
  const window = quarvel.windows.open('PlainWindow', { width: 7 })!;
  play(0.1);
  expect([window.ownView, window.visible]).toEqual([undefined, true]);
});

test('the flow also waits for a window that a closing one opens', async () => {
  const goOn = vi.fn();
  let next: Window | undefined;
  const onClose = () => {
    next = quarvel.windows.open(TestWindow, 'next');
  };
  quarvel.windows.open(TestWindow, 'first', { onClose }).close();
  quarvel.metha.onceNoWindowsListener = goOn;
  await nextTurn();
  expect(goOn).not.toHaveBeenCalled();
  next!.close();
  await nextTurn();
  expect(goOn).toHaveBeenCalledOnce();
});

test("a window that loads its bundles blocks touches and can't be closed", async () => {
  const window = quarvel.windows.open(TestWindow, 'slow');
  window.close();
  expect(log).toEqual([]);
  quarvel.windows.open(TestWindow, 'above').close();
  expect(window.visible).toBe(true);
  await expect.poll(() => log).toEqual(['above shows', 'above closed', 'slow shows']);
  window.close();
  expect(log.at(-1)).toBe('slow closed');
});

test('a tap beside the window closes it, but not directly after opening, nor when it starts or ends on the window', async () => {
  const window = quarvel.windows.open(TestWindow, 'first');
  tap(20, 600);
  expect(window.closed).toBe(false);
  play(0.6);
  tap(20, 600, 500);
  tap(500, 600, 20);
  tap(500, 600);
  expect(window.closed).toBe(false);
  tap(20, 600);
  expect(window.closed).toBe(true);
  await nextTurn();
  const stubborn = quarvel.windows.open(TestWindow, 'stubborn', { notCloseByTouchInShadow: true });
  play(0.6);
  tap(20, 600);
  expect(stubborn.closed).toBe(false);
});

test('the second tap of a double tap does nothing behind a closed window', async () => {
  const onClicked = vi.fn();
  const button = new Button({ width: 400, height: 400, noThrottle: true, onClicked });
  button.setPosition(500, 600);
  director.scene!.addChild(button);
  windowStyle.touchPauseTime = 300;
  quarvel.windows.open(TestWindow, 'first').close();
  windowStyle.touchPauseTime = 0;
  tap(500, 600);
  expect(onClicked).not.toHaveBeenCalled();
  await expect
    .poll(() => {
      tap(500, 600);
      return onClicked.mock.calls.length;
    })
    .toBeGreaterThan(0);
});

test('a tap that began before the player could see a new window presses none of its buttons', () => {
  const onClicked = vi.fn();
  const content = new Button({ width: 400, height: 400, noThrottle: true, onClicked });
  let now = performance.now();
  const clock = vi.spyOn(Event.prototype, 'timeStamp', 'get').mockImplementation(() => now);
  windowStyle.touchPauseTime = 300;
  quarvel.windows.open(TestWindow, 'first', { content });
  windowStyle.touchPauseTime = 0;
  play(0.05);
  // The device needs long for the first frame.
  now += 1000;
  tap(500, 600);
  play(0.05);
  tap(500, 600);
  expect(onClicked).not.toHaveBeenCalled();
  now += 300;
  tap(500, 600);
  expect(onClicked).toHaveBeenCalledOnce();
  clock.mockRestore();
});

test('a large window shrinks to the screen, and a small one keeps its size', () => {
  const content = new Node();
  content.setContentSize(2000, 300);
  const large = quarvel.windows.open(TestWindow, 'large', { content });
  expect(large.window!.width * large.windowScale).toBeCloseTo(width - 30);
  expect(quarvel.windows.open(TestWindow, 'small').windowScale).toBe(1);
});

test("a window opens in the interface editor's simulated screen and fits it", () => {
  const screen = new Node();
  screen.setContentSize(300, 600);
  director.scene!.addChild(screen);
  quarvel.windows.emulatorScene = screen;
  const window = quarvel.windows.open(TestWindow, 'first');
  quarvel.windows.emulatorScene = undefined;
  expect(window.parent).toBe(screen);
  expect(window.window!.width * window.windowScale).toBeCloseTo(300 - 30);
});

test('the frame grows with the height of its buttons', () => {
  const measure = (height: number) =>
    quarvel.windows.open(TestWindow, 'sized', { button: { height, text: 'OK' } }).windowSize!.height;
  const { height } = windowSizes.button;
  expect(measure(height + 60) - measure(height)).toBe(60);
});

test('windows of different sizes share the scale of the largest one and keep below the menu bar', () => {
  const before = { ...windowSizes };
  Object.assign(windowSizes, { frame: { width: 1940, height: 1500 }, menuBar: 300 });
  const open = (height: number) => quarvel.windows.open(TestWindow, 'sized', { minHeight: height });
  const [small, high] = [open(400), open(1500)];
  Object.assign(windowSizes, before);
  for (const { windowScale } of [small, high]) expect(windowScale).toBeCloseTo((width - 30) / 1940);
  const { basePosition, windowSize, windowScale } = high;
  expect(basePosition.y + (windowSize!.height * windowScale) / 2).toBeLessThanOrEqual(height - 300);
  expect(small.basePosition.y).toBe(height / 2);
});

test("the cross closes the window and doesn't overlap the title", () => {
  const title = 'A title that is much too long for any window of this size';
  const window = quarvel.windows.open(TestWindow, 'first', { title });
  play(0.5);
  const cross = window.closeButton!;
  const { label } = window.title!;
  expect(label.x + label.width / 2).toBeLessThan(cross.x - cross.width / 2);
  const { x, y } = cross.parent!.convertToWorldSpace(cross.getPosition());
  tap(x, y);
  expect(window.closed).toBe(true);
});

test('the back key closes one window at a time, skips those that forbid it, and then leaves the scene', () => {
  const closeAction = vi.fn();
  Object.assign(quarvel.scenes, { runningScene: () => ({ closeAction }) });
  new KeyboardController();
  let now = Date.now();
  const clock = vi.spyOn(Date, 'now').mockImplementation(() => now);
  const press = () => window.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape' }));
  const first = quarvel.windows.open(TestWindow, 'first');
  const second = quarvel.windows.open(TestWindow, 'second');
  press();
  press();
  expect([first.closed, second.closed]).toEqual([false, true]);
  now += 300;
  press();
  quarvel.windows.open(TestWindow, 'stubborn', { closeButton: false });
  now += 300;
  press();
  expect([first.closed, quarvel.windows.list.length, closeAction.mock.calls.length]).toEqual([true, 1, 0]);
  quarvel.windows.currentWindow()!.close();
  now += 300;
  press();
  expect(closeAction).toHaveBeenCalledOnce();
  // While the player waits for a store, or for a window's code, the window below stays open.
  const below = quarvel.windows.open(TestWindow, 'below');
  const waiting = quarvel.windows.open(
    class extends TestWindow {
      override readonly isAside = true;
    },
    'waiting',
  );
  now += 300;
  press();
  waiting.close();
  registerLate('PendingWindow');
  quarvel.windows.open('PendingWindow');
  now += 300;
  press();
  expect(below.closed).toBe(false);
  quarvel.windows.reset();
  clock.mockRestore();
});

test('isPressed follows debug keys, with and without shift, until the page is hidden', () => {
  quarvel.config.debugMode = true;
  const keys = new KeyboardController();
  quarvel.config.debugMode = false;
  const others = new KeyboardController();
  const press = (type: string, key: string) => window.dispatchEvent(new KeyboardEvent(type, { key }));
  const held = () => [keys, others].map((one) => ['Shift', 'd', 'x'].filter((key) => one.isPressed(key)).join('+'));
  for (const key of ['Shift', 'D', 'x']) press('keydown', key);
  expect(held()).toEqual(['Shift+d', 'Shift']);
  press('keyup', 'd');
  expect(held()).toEqual(['Shift', 'Shift']);
  appVisibility.setHidden(true);
  appVisibility.setHidden(false);
  expect(held()).toEqual(['', '']);
});

test('a window that opens or closes during a resize has the right size and place', () => {
  const window = quarvel.windows.open(TestWindow, 'first', { extraWidth: 700 });
  director.step(0.1);
  director.setDesignSize(700, height);
  play(0.5);
  expect(window.window!.scaleX).toBe(window.windowScale);
  expect(window.window!.width * window.windowScale).toBeLessThan(700);
  // For example, while rewards fly out of the window.
  window.beforeCloseAnimation = () => {};
  window.close();
  director.setDesignSize(2000, height);
  expect(window.window!.x).toBe(1000);
  quarvel.windows.delete(window);
});

test.each([
  [700, height],
  [2400, height],
  [660, 2000],
])('the shadow covers the whole screen after a resize to %d × %d', (newWidth, newHeight) => {
  quarvel.windows.open(TestWindow, 'first');
  director.setDesignSize(newWidth, newHeight);
  const shadows: Node[] = [];
  director.scene!.runForAllChildren((node) => node instanceof ShadowLayer && shadows.push(node));
  const [shadow] = shadows;
  const low = shadow!.convertToWorldSpace({ x: 0, y: 0 });
  const high = shadow!.convertToWorldSpace({ x: shadow!.width, y: shadow!.height });
  expect(Math.max(low.x, low.y)).toBeLessThanOrEqual(0);
  expect(high.x).toBeGreaterThanOrEqual(newWidth);
  expect(high.y).toBeGreaterThanOrEqual(newHeight);
});

test('a content function is called again for a new screen mode, in the same window with the same buttons', () => {
  const content = vi.fn(() => new Node());
  const onClicked = vi.fn();
  const button = new Button({ width: 200, height: 100, onClicked });
  quarvel.wideMode.mode = WideMode.HORIZONTAL;
  const window = quarvel.windows.open(TestWindow, 'guide', { content, buttons: [button] });
  for (const mode of [WideMode.HORIZONTAL, WideMode.VERTICAL, WideMode.VERTICAL] as const) {
    quarvel.wideMode.mode = mode;
    quarvel.eventBus.trigger('changeSceneSize');
  }
  expect([window.closed, ...content.mock.results.map(({ value }) => value.running)]).toEqual([false, false, true]);
  const { x, y } = button.convertToWorldSpace({ x: 100, y: 50 });
  tap(x, y);
  expect(onClicked).toHaveBeenCalledOnce();
  window.close();
  quarvel.wideMode.mode = WideMode.HORIZONTAL;
  quarvel.eventBus.trigger('changeSceneSize');
  expect(content).toHaveBeenCalledTimes(2);
});

test('a late window opens when its code is loaded, and the flow continues after it', async () => {
  const goOn = vi.fn();
  const arrive = registerLate('LateWindow');
  expect(quarvel.windows.isRegistered('LateWindow')).toBe(true);
  const first = quarvel.windows.open(TestWindow, 'first');
  quarvel.metha.onceNoWindowsListener = goOn;
  expect(quarvel.windows.open('LateWindow', 'late')).toBeUndefined();
  first.close();
  await nextTurn();
  expect(goOn).not.toHaveBeenCalled();
  arrive();
  await nextTurn();
  expect(log).toEqual(['first shows', 'first closed', 'late shows']);
  quarvel.windows.currentWindow()!.close();
  await nextTurn();
  expect(goOn).toHaveBeenCalledOnce();
  expect(quarvel.windows.open('LateWindow', 'again')).toBeInstanceOf(TestWindow);

  const windows = new Windows();
  windows.registerLate('IdleWindow', async () => ({ IdleWindow: TestWindow }));
  await windows.fetchLate();
  expect(windows.open('IdleWindow', 'no wait')).toBeInstanceOf(TestWindow);
});

test('a late window is dropped after a change of scenes, and a failed one offers a restart', async () => {
  const arrive = registerLate('UnwantedWindow');
  quarvel.windows.registerLate('LostWindow', () => Promise.reject(new Error('offline')));
  quarvel.windows.register('RestartWindow', TestWindow);
  quarvel.windows.open('UnwantedWindow', 'late');
  quarvel.windows.reset();
  arrive();
  await nextTurn();
  expect([quarvel.windows.isActive(), log]).toEqual([false, []]);
  quarvel.windows.open('LostWindow');
  await nextTurn();
  expect(quarvel.windows.list).toHaveLength(1);
});

test('a window has the decorations that its season switches on, if they fit', () => {
  const star = { image: '@main#frame#default_avatar', position: { x: 0, y: 0 } };
  Object.assign(windowDecorators, {
    corner: star,
    lamps: { ...star, step: 100, isHorizontal: true },
    crown: { ...star, fearHigh: true },
    mirror: { ...star, lovesBackground: true },
    ribbon: { ...star, titleDecorator: true },
    snow: star,
  });
  const switches = { corner: true, lamps: true, crown: true, mirror: true, ribbon: true, snow: false, holly: true };
  const getSlot = vi.spyOn(quarvel.skins, 'getSlot');
  getSlot.mockImplementation((name, argument = {}) => (name === 'windowDecors' ? switches : argument.image) as never);
  const open = (options: WindowOptions) => quarvel.windows.open(TestWindow, 'decorated', options).decors!;
  const listWorn = (decors: Decors) => Object.keys(windowDecorators).filter((name) => decors.getDecorById(name));
  const decors = open({});
  expect(listWorn(decors)).toEqual(['corner', 'lamps', 'crown', 'mirror']);
  expect(decors.getDecorById('lamps')!.children).toHaveLength(5);
  expect([decors.setVisible('corner', false), decors.setVisible('snow', false)]).toEqual([true, false]);
  expect(listWorn(open({ noBackground: true, minHeight: 1200 }))).toEqual(['corner', 'lamps']);
  getSlot.mockRestore();
});
