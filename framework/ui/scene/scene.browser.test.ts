import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { director, Node } from '../../../engine';
import { quarvel } from '../../quarvel';
import { startToolkit } from '../testing/startToolkit';
import { FixedWidthScene } from './FixedWidthScene';
import { getSceneOffsetY } from './getSceneOffsetY';
import { SceneProxy } from './SceneProxy';

class Island extends FixedWidthScene {
  static override readonly BUNDLES = ['main', 'levelupwindow'];
  readonly size: number;
  constructor(size: number) {
    super('game');
    this.size = size;
  }
}

let old: FixedWidthScene;
beforeAll(() => director.pause());
beforeEach(async () => {
  old = await startToolkit({ width: 1000, height: 1334 });
});

test('a requested scene is created later with its bundles, and common bundles stay loaded', async () => {
  const { bundleLoader } = quarvel;
  old.sceneBundles = ['main'];
  const moving = new Node();
  old.scene.addChild(moving);
  const proxy = new SceneProxy(Island, [7]);
  expect(proxy.instance).toBeUndefined();
  const arrived = vi.fn();
  proxy.whenLoaded(arrived);
  await expect.poll(() => arrived).toHaveBeenCalledOnce();
  expect(proxy.instance!.size).toBe(7);
  expect(bundleLoader.isLoaded(['main', 'levelupwindow'])).toBe(true);
  expect(old.sceneBundles).toBeUndefined();
});

test('the content shrinks in a narrower window and keeps its size in a wider one', () => {
  const resize = (width: number, height = 1334) => {
    director.setDesignSize(width, height);
    return old.scene.resizeScale;
  };
  expect(resize(1500)).toBe(1);
  expect(old.scene.x).toBe(750);
  expect(resize(800)).toBeCloseTo(0.8);
  expect(getSceneOffsetY(old.scene)).toBeCloseTo((1334 - 0.8 * 1334) / 2 / 0.8);
  expect(old.scene.convertToWorldSpace({ x: 0, y: 0 }).x).toBeCloseTo(0);
});

test('resizing emits changeSceneSize', () => {
  const heard = vi.fn();
  quarvel.eventBus.on('changeSceneSize', heard, old);
  director.setDesignSize(2200, 1334);
  expect(heard).toHaveBeenCalledOnce();
});

test('a resized scene places its parts before it emits the event for open hints', () => {
  const calls: string[] = [];
  class Cabinet extends FixedWidthScene {
    protected override placeParts(): void {
      calls.push('parts');
    }
  }
  const scene = new Cabinet('slotmachine');
  scene.build();
  director.runScene(scene);
  director.step(0);
  calls.length = 0;
  quarvel.eventBus.on('changeSceneSize', () => void calls.push('event'), scene);
  director.setDesignSize(1600, 1334);
  expect(calls).toEqual(['parts', 'event']);
});

test('a scene that was turned behind a window is recreated afterwards, also on sites with a jumpy frame', () => {
  const refresh = vi.fn();
  class LevelMap extends FixedWidthScene {
    protected override getRefreshSceneActionOnChangeSize() {
      return refresh;
    }
  }
  const { source } = quarvel.config;
  quarvel.config.source = 'mobile_ok';
  Object.assign(quarvel, {
    forces: { isPointingAtScene: () => false },
    eventLogger: { logEvent: () => {} },
    metha: { ...quarvel.metha, distract: ({ action }: { action: (next: () => void) => void }) => action(() => {}) },
  });
  const isActive = vi.spyOn(quarvel.windows, 'isActive').mockReturnValue(true);
  const wide = vi.spyOn(window, 'innerWidth', 'get').mockReturnValue(2000);
  const scene = new LevelMap('main');
  scene.build();
  director.runScene(scene);
  director.step(0);
  wide.mockReturnValue(10);
  director.setDesignSize(700, 1334);
  isActive.mockRestore();
  FixedWidthScene.canDistractChangeSize = true;
  scene.onChangeSize({ force: true });
  wide.mockRestore();
  quarvel.config.source = source;
  expect(refresh).toHaveBeenCalledOnce();
});

test('on sites with a jumpy frame, an unturned scene is scaled and not recreated', () => {
  const refresh = vi.fn();
  class LevelMap extends FixedWidthScene {
    protected override getRefreshSceneActionOnChangeSize() {
      return refresh;
    }
    override onChangeSize(): void {
      super.onChangeSize({ force: true });
    }
  }
  const { source } = quarvel.config;
  quarvel.config.source = 'mobile_ok';
  const scene = new LevelMap('main');
  scene.build();
  director.runScene(scene);
  director.step(0);
  director.setDesignSize(800, 1334);
  quarvel.config.source = source;
  expect([scene.scene.resizeScale, refresh.mock.calls.length]).toEqual([0.8, 0]);
});

test('the film effect zooms in and returns to the middle, also after a resize', () => {
  const { scene } = old;
  const place = scene.getPosition();
  old.createFilmEffect({ silent: true, scale: 1.3, moveBy: { y: -10000 } });
  expect(scene.scaleX).toBe(1.3);
  expect(scene.y - place.y).toBeCloseTo(-336.5);
  director.setDesignSize(1200, 1334);
  old.removeFilmEffect({ scaleTimeout: 0.1 });
  director.step(0.2);
  expect(scene.getPosition()).toEqual({ x: 600, y: place.y });
  expect(scene.scaleX).toBe(1);
});
