import { describe, expect, test } from 'vitest';
import type { BundleSource, Picture } from '../source';
import { arrange } from './arrange';
import { catalogue } from './catalogue';
import { joinBundles } from './JoinedBundle';
import { packSkeleton } from './packSkeleton';

const picture = (key: string, color = 'red'): Picture => ({
  key,
  width: 10,
  height: 10,
  svg: () => `<rect fill="${color}"/>`,
});
const join = (...sources: BundleSource[]) => joinBundles([{ folder: 'content/test', bundles: sources }], catalogue);

describe('joinBundles', () => {
  test("an image of a virtual bundle is added to each target's sheet, and the terrain is part of the frame's name", () => {
    const { bundles, borrowed } = join(
      { bundle: 'finger', pictures: [picture('hand')] },
      { bundle: 'tiles_ice', pictures: [picture('ground')] },
      { bundle: 'tiles_green', pictures: [picture('ground', 'green')] },
    );
    expect(bundles.get('game')!.pictures.get('hand')!.frame).toBe('game-finger-hand.png');
    expect(bundles.get('main')!.pictures.has('hand')).toBe(true);
    expect([...bundles.get('tiles')!.pictures.keys()]).toEqual(['ground_ice', 'ground']);
    expect([...borrowed.get('tiles_ice')!.frames]).toEqual(['ground_ice']);
  });

  test.each([
    ['an unknown bundle', [{ bundle: 'gmae' }], 'gmae'],
    [
      'two different pictures of one name',
      [
        { bundle: 'main', pictures: [picture('a')] },
        { bundle: 'windows', pictures: [picture('a', 'blue')] },
      ],
      '"a"',
    ],
  ])('%s is an error that names it', (_what, sources, name) => {
    expect(() => join(...sources)).toThrow(name);
  });

  test('an image can be listed twice', () => {
    const shared = picture('a');
    expect(
      join({ bundle: 'main', pictures: [shared] }, { bundle: 'windows', pictures: [shared] }).bundles.get('main')!
        .pictures.size,
    ).toBe(1);
  });
});

test('a skeleton refers to the sprite frames of its sheet, and a part without an image is an error', () => {
  const { pictures } = join({ bundle: 'game', pictures: [picture('leg')] }).bundles.get('game')!;
  const skeleton = (part: string) => ({
    skins: [{ name: 'default', attachments: { slot: { [part]: { x: 1 }, hit: { type: 'boundingbox' } } } }],
  });
  const used: string[] = [];
  const packed = packSkeleton('walker', skeleton('leg'), pictures, ({ frame }) => used.push(frame));
  expect(JSON.stringify(packed)).toContain('"path":"game-game-leg.png"');
  expect(used).toEqual(['game-game-leg.png']);
  expect(() => packSkeleton('walker', skeleton('arm'), pictures, () => {})).toThrow('"arm"');
});

test('a sheet contains all images without overlaps, and too many images are an error', () => {
  const items = Array.from({ length: 400 }, (_, index) => ({
    width: 20 + ((index * 37) % 150),
    height: 15 + ((index * 53) % 170),
  }));
  const { width, height, places } = arrange(items)!;
  const taken = new Uint8Array(width * height);
  items.forEach((item, index) => {
    const { x, y } = places[index]!;
    expect(x + item.width <= width && y + item.height <= height).toBe(true);
    for (let row = y; row < y + item.height; row++) {
      expect(taken.subarray(row * width + x, row * width + x + item.width).includes(1)).toBe(false);
      taken.fill(1, row * width + x, row * width + x + item.width);
    }
  });
  expect(arrange(Array.from({ length: 20 }, () => ({ width: 1500, height: 1500 })))).toBeUndefined();
});
