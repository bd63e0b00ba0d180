import { beforeEach, expect, test, vi } from 'vitest';
import { ColorLayer, director, engineHooks, Label, Node, type Scene, scheduler } from '..';
import { add, colorAt, startEngine } from '../testing/startEngine';

let scene: Scene;
beforeEach(async () => {
  scene = await startEngine();
});

test('scheduled functions follow the frame time', () => {
  const calls: string[] = [];
  const every = scheduler.schedule((seconds) => calls.push(`every ${seconds}`), { interval: 1 });
  scheduler.schedule(() => calls.push('twice'), { interval: 0.5, repeat: 1, delay: 0 });
  scheduler.schedule(() => calls.push('late'), { delay: 2, repeat: 0 });
  const take = () => calls.splice(0);
  director.step(0.75);
  expect(take()).toEqual(['twice']);
  director.step(0.75);
  expect(take()).toEqual(['every 1.5', 'twice']);
  director.step(0.5);
  expect(take()).toEqual(['every 0.5', 'late']);
  every.cancel();
  director.step(5);
  expect(take()).toEqual([]);
});

test('pause and resume call back only when they change the state', () => {
  const events: string[] = [];
  director.onPause = () => events.push('pause');
  director.onResume = () => events.push('resume');
  director.pause();
  director.resume();
  director.resumeNative();
  director.pause();
  director.pause();
  expect(events).toEqual(['resume', 'pause']);
  director.onPause = director.onResume = undefined;
});

test("a frame without changes isn't drawn", () => {
  const draw = vi.spyOn(WebGL2RenderingContext.prototype, 'drawElements');
  const layer = add(scene, new ColorLayer(0xff0000, 100, 100));
  const label = add(scene, new Label('1'), 200, 200);
  const drawn = (): boolean => {
    draw.mockClear();
    director.step(0.1);
    return draw.mock.calls.length > 0;
  };
  expect([drawn(), drawn()]).toEqual([true, false]);
  const changes = [
    () => layer.setPosition(5, 5),
    () => label.setText('2'),
    () => layer.setContentSize(50, 50),
    () => layer.removeFromParent(),
    () => director.setCanvasSize(400, 300),
  ];
  for (const change of changes) {
    change();
    expect([drawn(), drawn()], String(change)).toEqual([true, false]);
  }
  draw.mockRestore();
});

test('a removed map with movesAsOne frees its graphics buffers', () => {
  const { prototype } = WebGL2RenderingContext;
  const [made, freed] = [vi.spyOn(prototype, 'createBuffer'), vi.spyOn(prototype, 'deleteBuffer')];
  for (let visit = 0; visit < 3; visit++) {
    const map = add(scene, new Node());
    map.movesAsOne = true;
    add(map, new ColorLayer(0xff0000, 100, 100));
    expect(colorAt(50, 50)).toBe('ff0000');
    map.removeFromParent();
    expect(colorAt(50, 50)).toBe('000000');
    scene.addChild(map);
    expect(colorAt(50, 50)).toBe('ff0000');
    map.removeFromParent();
  }
  expect(made).toHaveBeenCalled();
  expect(freed).toHaveBeenCalledTimes(made.mock.calls.length);
  vi.restoreAllMocks();
});

test('the canvas keeps its sharpness when the player zooms the page', () => {
  const { canvas } = director;
  vi.stubGlobal('devicePixelRatio', 1.5);
  director.setCanvasSize(400, 300);
  expect([canvas!.width, canvas!.height]).toEqual([600, 450]);
  vi.unstubAllGlobals();
  director.setCanvasSize(400, 300);
  expect(canvas!.width).toBe(400);
});

test('a lost graphics context is reported once, and everything is drawn again after its return', async () => {
  const report = vi.spyOn(engineHooks, 'report').mockImplementation(() => {});
  add(scene, new ColorLayer(0xff0000, 100, 100));
  add(scene, new Label('HH', { size: 200 }), 250, 150);
  expect([colorAt(50, 50), colorAt(190, 150)]).toEqual(['ff0000', 'ffffff']);
  const canvas = director.canvas!;
  const context = canvas.getContext('webgl2')!.getExtension('WEBGL_lose_context')!;
  // The browser blocks changes until all listeners have received the event.
  const event = (name: string) =>
    new Promise((resolve) => canvas.addEventListener(name, () => setTimeout(resolve), { once: true }));
  const lost = event('webglcontextlost');
  context.loseContext();
  await lost;
  director.step(0.1);
  const restored = event('webglcontextrestored');
  context.restoreContext();
  await restored;
  expect([colorAt(50, 50), colorAt(190, 150)]).toEqual(['ff0000', 'ffffff']);
  expect(report).toHaveBeenCalledExactlyOnceWith(new Error('The graphics context was lost'));
});
