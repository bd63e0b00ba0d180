/*
 * Checks the built file of small figures: bone offsets and order, shared images, the short form of
 * animation keys, and the error for an unknown part. Each test wraps a figure in `skeleton` and
 * then reads `data()` or `pictures`, which triggers the building.
 */
import { expect, test } from 'vitest';
import type { SkeletonFile } from '../../../engine/skeleton/SkeletonFile';
import type { Figure, Part } from './figure';
import { movement } from './movement';
import { skeleton } from './skeleton';

const square = () => '<rect x="-10" y="-10" width="20" height="20" fill="#f00"/>';
const figure = (parts: readonly Part[], movements = {}): Figure => ({ width: 100, height: 100, parts, movements });
const fileOf = (source: ReturnType<typeof skeleton>) => source.data() as SkeletonFile;

test('a part is at the place where it was drawn, whatever its parent', () => {
  const arm = () => '<rect x="30" y="-40" width="20" height="20" fill="#00f"/>';
  const { bones, skins } = fileOf(
    skeleton('doll', () =>
      figure([
        { name: 'arm', on: 'body', joint: [30, -30], draw: arm },
        { name: 'body', joint: [0, -10], draw: square },
      ]),
    ),
  );
  // The body comes first although the list starts with the arm. The arm's offset is taken from the
  // body's joint, with y turned upwards: x is 30 - 0 = 30, y is -10 - (-30) = 20.
  expect(bones.map(({ name, x = 0, y = 0 }) => [name, x, y])).toEqual([
    ['root', 0, 0],
    ['body', 0, 10],
    ['arm', 30, 20],
  ]);
  const [{ attachments } = {}] = skins as { attachments: Record<string, Record<string, object>> }[];
  // The middle of the drawing is (40, -30), which lies 10 to the right of the joint (30, -30).
  expect(attachments!.arm!.open).toMatchObject({ x: 10, y: 0 });
});

test('equal drawings share one image', () => {
  const parts = [1, 2, 3].map((index): Part => ({ name: `part${index}`, at: [index * 30, 0], draw: square }));
  const [one, other] = ['one', 'other'].map((key) => skeleton(key, () => figure(parts)));
  expect(one!.pictures).toHaveLength(1);
  // `toBe` demands the same object, not just equal content.
  expect(other!.pictures![0]).toBe(one!.pictures![0]);
});

test('animations are written in the short form of the file format', () => {
  const part: Part = { name: 'flag', at: [0, 0], draw: square };
  const wave = movement(1, { flag: { turn: '0:0 0.5:10= 1:0', size: '0:1 1:2,0.5/', fade: '0:1 1:0' } });
  const { animations } = fileOf(skeleton('flag', () => figure([part], { wave })));
  expect(animations!.wave).toEqual({
    bones: {
      flag: {
        rotate: [{ value: 0 }, { time: 0.5, value: 10, curve: 'stepped' }, { time: 1, value: 0 }],
        scale: [
          { x: 1, y: 1 },
          { time: 1, x: 2, y: 0.5, curve: 'linear' },
        ],
      },
    },
    slots: { flag: { rgba: [{ color: 'ffffffff' }, { time: 1, color: 'ffffff00' }] } },
  });
  // Creating the source does not throw; the unknown part is noticed when `data()` builds the
  // figure.
  const wrong = skeleton('mast', () => figure([part], { wave: movement(1, { sail: { turn: '0:0' } }) }));
  expect(() => wrong.data()).toThrow('"sail"');
});
