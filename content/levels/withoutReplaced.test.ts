import { expect, test } from 'vitest';
import { joinBundles } from '../pack/JoinedBundle';
import { withoutReplaced } from './withoutReplaced';

const picture = (key: string, color: string) => ({
  key,
  width: 10,
  height: 10,
  svg: () => `<rect width="10" height="10" fill="${color}"/>`,
});
const sound = (key: string) => ({ key, samples: () => new Float32Array() });

test("a game's own images and sounds replace the shared ones of the same bundle", () => {
  const shared = [
    { bundle: 'play', pictures: [picture('star', 'red'), picture('moon', 'red')], sounds: [sound('music')] },
    { bundle: 'map', pictures: [picture('star', 'red')] },
  ];
  const music = sound('music');
  const own = [{ folder: 'own', bundles: [{ bundle: 'play', pictures: [picture('star', 'blue')], sounds: [music] }] }];
  const makers = [...withoutReplaced([{ folder: 'shared', bundles: shared }], own), ...own];
  const { bundles } = joinBundles(makers, { play: {}, map: {} });
  const colorOf = (bundle: string, key: string) =>
    /fill="(\w+)"/.exec(bundles.get(bundle)!.pictures.get(key)!.svg)?.[1];
  expect([colorOf('play', 'star'), colorOf('play', 'moon'), colorOf('map', 'star')]).toEqual(['blue', 'red', 'red']);
  expect(bundles.get('play')!.sounds.get('music')!.source).toBe(music);
});
