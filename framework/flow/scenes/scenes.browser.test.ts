import { beforeAll, expect, test, vi } from 'vitest';
import { director } from '../../../engine';
import { quarvel } from '../../quarvel';
import { FixedWidthScene } from '../../ui/scene/FixedWidthScene';
import { startToolkit } from '../../ui/testing/startToolkit';
import { Metha } from '../Metha';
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

const hasCurtain = () => director.scene!.children.some((child) => child instanceof TransitionAnimation);

test('the curtain hides the change of scenes in every frame, also when the new one was there before it had closed', async () => {
  const next = new FixedWidthScene('battle');
  next.build();
  const old = director.scene;
  const done = vi.fn();
  quarvel.scenes.replaceScene(next, done);
  await vi.waitFor(() => expect(hasCurtain()).toBe(true));
  const frames: string[] = [];
  while (!done.mock.calls.length && frames.length < 200) {
    director.step(0.02);
    frames.push(`${director.scene === old ? 'old' : 'new'} ${hasCurtain()}`);
  }
  expect(done).toHaveBeenCalled();
  expect([...new Set(frames)]).toEqual(['old true', 'new true']);
});
