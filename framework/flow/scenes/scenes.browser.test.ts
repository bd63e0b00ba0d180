import { beforeAll, expect, test, vi } from 'vitest';
import { director, Node } from '../../../engine';
import { finger } from '../../../engine/testing/startEngine';
import { quarvel } from '../../quarvel';
import { onClick } from '../../ui/pointer';
import { FixedWidthScene } from '../../ui/scene/FixedWidthScene';
import { SceneProxy } from '../../ui/scene/SceneProxy';
import type { Spine } from '../../ui/spine/Spine';
import { startToolkit } from '../../ui/testing/startToolkit';
import { Metha } from '../Metha';
import { LoadingAnimations } from './LoadingAnimations';
import { Scenes } from './Scenes';
import { TransitionAnimation } from './TransitionAnimation';

beforeAll(async () => {
  director.pause();
  await startToolkit({ width: 1000, height: 1334, bundles: ['transition'] });
  quarvel.scenes = new Scenes();
  quarvel.metha = new Metha();
  quarvel.user = { getVirtualLevel: () => 1 } as typeof quarvel.user;
  quarvel.flags = {} as typeof quarvel.flags;
});

const findCurtain = () => director.scene!.children.find((child) => child instanceof TransitionAnimation);

test('the curtain covers the change of scenes in every frame, also during a resize', async () => {
  const next = new FixedWidthScene('battle');
  next.build();
  const old = director.scene;
  const done = vi.fn();
  const greet = vi.fn();
  vi.spyOn(quarvel.scenes, 'isLoaderScene').mockReturnValueOnce(true);
  quarvel.scenes.whenShown(greet);
  quarvel.scenes.replaceScene(next, done);
  await expect.poll(() => findCurtain()).toBeDefined();
  const frames = new Set<string>();
  for (let frame = 0; frame < 200 && !done.mock.calls.length; frame++) {
    expect(greet).not.toHaveBeenCalled();
    if (frame === 10) director.setDesignSize(2400, 1334);
    director.step(0.02);
    const { scene, size } = director;
    const content = (scene as FixedWidthScene).scene;
    frames.add(`${scene === old ? 'old' : 'new'} ${findCurtain()!.x - size.width / 2} ${content.x - size.width / 2}`);
  }
  expect([done, greet].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
  expect([...frames]).toEqual(['old 0 0', 'new 0 0']);
  for (let frame = 0; frame < 100; frame++) director.step(0.02);
  expect(Boolean(findCurtain())).toBe(false);
});

test('showWindow opens a registered scene with its arguments and continues when it is shown', async () => {
  class Cup extends FixedWidthScene {
    constructor(readonly prize: number) {
      super('cup');
    }
  }
  const load = async () => Cup;
  quarvel.scenes.register('CupScene', { name: 'Cup', BUNDLES: [], load });
  const done = vi.fn();
  quarvel.metha.focus = false;
  quarvel.metha.display({ focus: 'cup', actions: [quarvel.metha.showWindow('CupScene', 7), done] });
  const frame = () => {
    director.step(0.1);
    expect(done).toHaveBeenCalled();
  };
  await vi.waitFor(frame, { timeout: 60_000 });
  expect([quarvel.metha.canShow('CupScene'), (director.scene as Cup).prize]).toEqual([true, 7]);
});

test('the curtain blocks the scene while the next one loads, but not a window on it', async () => {
  const unit = new Node();
  unit.setContentSize(director.size.width, director.size.height);
  director.scene!.addChild(unit);
  const play = vi.fn();
  onClick(unit, play, { noThrottle: true });
  const tap = () => {
    finger('down', 200, 200);
    finger('up', 200, 200);
    return play.mock.calls.length;
  };
  expect(tap()).toBe(1);
  const late = new SceneProxy({ name: 'battle', BUNDLES: [], load: () => new Promise<never>(() => {}) }, []);
  quarvel.scenes.replaceScene(late, vi.fn());
  await expect.poll(() => findCurtain()).toBeDefined();
  for (let frame = 0; frame < 200; frame++) {
    director.step(0.02);
    expect(tap()).toBe(1);
  }
  vi.spyOn(quarvel.windows, 'isActive').mockReturnValue(true);
  expect(tap()).toBe(2);
});

test("the loading scene's animations use the names for the player's language, and fit a narrow screen", () => {
  const [background, front] = [new Node(), new Node()];
  front.setContentSize(500, 800);
  const json = '@transition#json#transition_json';
  const name = { start: { en: 'close' }, idle: { en: 'closed' }, finish: { en: 'close', de: 'open' } };
  quarvel.settings.language = 'de';
  const animations = new LoadingAnimations([{ json, name, width: 900 }], { background, front });
  const [figure] = front.children as [Spine];
  const play = vi.spyOn(figure, 'setAnimation');
  animations.finish();
  expect(play).toHaveBeenCalledExactlyOnceWith(0, 'open');
  expect([figure.scaleX, figure.x, figure.y]).toEqual([0.5, 250, 400]);
});
