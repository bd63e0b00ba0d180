/*
 * Runs whole skeletons in a started engine and checks the colours at points of the canvas, so
 * reading, animation, blending and drawing are tested together. A test places a skeleton, starts
 * an animation and steps the director by a chosen time. Most points are derived from one fact: the
 * square's bone lies 50 above the origin and moves 100 to the right within a second.
 */
import { Texture } from 'pixi.js';
import { expect, test, vi } from 'vitest';
import { director, engineHooks, Skeleton, type SkeletonFile, SpriteFrame } from '..';
import { add, colorAt, startEngine } from '../testing/startEngine';

const white = new SpriteFrame('white', Texture.WHITE);
const square = { width: 20, height: 20 };

/** A red square on a bone that moves 100 to the right, and a blue mesh that is partly bound to it. */
const file: SkeletonFile = {
  bones: [{ name: 'root' }, { name: 'part', parent: 'root', y: 50 }],
  slots: [
    { name: 'part', bone: 'part', attachment: 'part' },
    { name: 'net', bone: 'root', attachment: 'net', color: '0000ffff' },
  ],
  skins: {
    default: {
      part: { part: { ...square, color: 'ff0000ff' } },
      net: {
        net: {
          type: 'mesh',
          uvs: [0, 0, 1, 0, 1, 1, 0, 1],
          triangles: [0, 1, 2, 0, 2, 3],
          vertices: [1, 0, 0, 20, 1, 1, 1, 20, -30, 1, 1, 1, 20, -50, 1, 1, 0, 0, 0, 1],
        },
      },
    },
    green: { part: { part: { ...square, color: '00ff00ff' } } },
  },
  animations: {
    stay: {},
    wait: { bones: { part: { translate: [{ x: 100 }] } } },
    move: { bones: { part: { translate: [{}, { time: 1, x: 100 }] } } },
  },
};

/** The same with a second of blending between two animations. */
const blending: SkeletonFile = { ...file, skeleton: { mix: 1 } };

test('a skeleton draws its regions and meshes at their bones', async () => {
  const scene = await startEngine();
  const skeleton = add(scene, new Skeleton(file, () => white), 100, 100);
  const ended: string[] = [];
  skeleton.onComplete = (name) => ended.push(name);
  skeleton.setAnimation(0, 'move', false);
  // `setAnimation` draws at once, so the first pose is visible before any step.
  expect(colorAt(100, 150)).toBe('ff0000');
  expect(colorAt(110, 110)).toBe('0000ff');
  expect(colorAt(180, 110)).toBe('000000');
  director.step(1.1);
  expect(colorAt(200, 150)).toBe('ff0000');
  expect(colorAt(100, 150)).toBe('000000');
  // Two corners of the mesh belong to the moving bone. Its width grows from 20 to 120, so it now
  // covers 100 to 220 and includes 180.
  expect(colorAt(180, 110)).toBe('0000ff');
  expect(ended).toEqual(['move']);
});

test('a skeleton changes its skin and blends into the next animation', async () => {
  const scene = await startEngine();
  const skeleton = add(scene, new Skeleton(blending, () => white), 100, 100);
  skeleton.setAnimation(0, 'move', false);
  skeleton.setSkin('green');
  director.step(1.1);
  expect(colorAt(200, 150)).toBe('00ff00');
  skeleton.timeScale = 2;
  skeleton.setAnimation(0, 'stay', true);
  // At double speed 0.25 s count as 0.5 of the one-second blend: halfway from 100 back to 0 the
  // square is at 150. The next step brings the blend to 1.5, past its end.
  director.step(0.25);
  expect([200, 150, 100].map((x) => colorAt(x, 150))).toEqual(['000000', '00ff00', '000000']);
  director.step(0.5);
  expect(colorAt(100, 150)).toBe('00ff00');
});

test('a skeleton that becomes visible starts its animation without blending', async () => {
  const scene = await startEngine();
  const skeleton = add(scene, new Skeleton(blending, () => white), 100, 100);
  skeleton.visible = false;
  director.step(0.1);
  skeleton.setAnimation(0, 'wait', true);
  skeleton.visible = true;
  director.step(0.1);
  // Nothing was drawn while it was invisible, so there is no former pose to blend from. With
  // blending, the square would be only 10 along, near 110, and still touch 100.
  expect([100, 200].map((x) => colorAt(x, 150))).toEqual(['000000', 'ff0000']);
});

test('scenery outside the canvas is updated rarely, and can still move into it', async () => {
  const scene = await startEngine();
  const skeleton = add(scene, new Skeleton(file, () => white), -60, 100);
  // Set by hand, because only looping animations become scenery by themselves.
  skeleton.isScenery = true;
  skeleton.setSkin('green');
  skeleton.setAnimation(0, 'move', false);
  // The first slot's view stays the same object when views are reordered, so its x can be followed
  // throughout.
  const part = skeleton.ownView!.children[0]!;
  const poses = new Set<number>();
  const live = (frames: number) => {
    for (let frame = 0; frame < frames; frame++) {
      director.step(1 / 30);
      // The set keeps distinct positions only, so frames without a redraw add nothing.
      poses.add(part.x);
    }
  };
  live(12);
  expect(poses.size).toBeLessThan(4);
  // After 32 frames of 1/30 s the animation is over and the square has gone from -60 to 40, inside
  // the canvas, where updates are frequent again.
  live(20);
  expect(colorAt(40, 150)).toBe('00ff00');
  expect(poses.size).toBeGreaterThan(10);
});

test('a broken file and a missing texture are reported once each, and the game continues', async () => {
  const scene = await startEngine();
  const report = vi.spyOn(engineHooks, 'report').mockImplementation(() => {});
  const broken = { bones: [{ name: 'arm', parent: 'body' }] };
  // The second round repeats both mistakes and must add no report. The broken skeleton falls back
  // to a lone root bone, so its unknown animation is ignored.
  for (let i = 0; i < 2; i++) {
    add(scene, new Skeleton(broken, () => white, { name: 'arm.json' })).setAnimation(0, 'a', true);
    add(scene, new Skeleton(file, (name) => (name === 'net' ? white : undefined))).setAnimation(0, 'move', true);
  }
  director.step(0.1);
  const messages = report.mock.calls.map(([error]) => error.message);
  // Restored before the check, so that a failure doesn't leave reports silenced.
  report.mockRestore();
  expect(messages).toEqual([expect.stringContaining('arm.json'), 'Frame not found: part']);
});
