import { describe, expect, it } from 'vitest';
import { BoneMatrices } from './BoneMatrices';
import { Pose } from './Pose';
import { readSkeleton } from './readSkeleton';
import type { AnimationRecord, KeyRecord, SkeletonFile } from './SkeletonFile';
import { Tracks } from './Tracks';

/** A body with an arm, and eyes that can close. */
const figure = (animations: Record<string, AnimationRecord>, spine = '4.1'): SkeletonFile => ({
  skeleton: { spine },
  bones: [
    { name: 'root' },
    { name: 'body', parent: 'root', y: 10, rotation: 90 },
    { name: 'hand', parent: 'body', x: 20 },
  ],
  slots: ['body', 'eyes', 'hand'].map((name) => ({ name, bone: name === 'eyes' ? 'body' : name, attachment: name })),
  animations,
});

/** Returns the pose of an animation after some seconds, and the positions of its bones. */
function play(animation: AnimationRecord, time: number, spine?: string) {
  const model = readSkeleton(figure({ move: animation }, spine));
  const tracks = new Tracks();
  tracks.set(0, model.animations.get('move')!, false);
  tracks.advance(time);
  const pose = new Pose(model.parents.length, model.slots.length);
  pose.copy(model.rest);
  tracks.apply(pose);
  const matrices = new BoneMatrices(model.parents);
  matrices.follow(pose, 0);
  const place = (bone: number) =>
    [...matrices.values.subarray(bone * 6 + 4, bone * 6 + 6)].map((n) => +n.toFixed(2) + 0);
  return { pose, hand: place(2), body: place(1) };
}

describe('a pose', () => {
  it('moves children with their parents', () => {
    expect(play({}, 0).hand).toEqual([0, 30]);
    expect(play({ bones: { body: { rotate: [{ value: -90 }] } } }, 0).hand).toEqual([20, 10]);
    expect(play({ bones: { body: { scale: [{ x: 2, y: 1 }], translate: [{ x: 5 }] } } }, 0).hand).toEqual([5, 50]);
    expect(play({ bones: { hand: { translate: [{ x: 1, y: 2 }] } } }, 0).hand).toEqual([-2, 31]);
    expect(play({ bones: { body: { scalex: [{ value: 2 }], translatey: [{ value: 5 }] } } }, 0).hand).toEqual([0, 55]);
  });

  it.each([
    ['straight', undefined, '4.1', 5],
    ['stepped', 'stepped', '4.1', 0],
    ['curved by time and value', [0.5, 0, 0.5, 0, 0, 0, 0, 0], '4.1', 3.42],
    ['curved by fractions, as in older files', [0.25, 0, 0.25, 0], '3.8', 3.42],
  ] as [string, KeyRecord['curve'], string, number][])('interpolates %s between two keys', (_way, curve, spine, x) => {
    const keys = [{ curve }, { time: 2, x: 10 }];
    expect(play({ bones: { body: { translate: keys } } }, 1, spine).body[0]).toBeCloseTo(x, 1);
  });

  it('moves smoothly through the keys of a file with `flow`, and stops where the direction changes', () => {
    const file = figure({ move: { bones: { body: { translate: [{}, { time: 1, x: 5 }, { time: 2, x: 10 }] } } } });
    const { animations, rest } = readSkeleton({ ...file, skeleton: { flow: true } });
    const xAt = (time: number) => {
      const pose = new Pose(3, 3);
      pose.copy(rest);
      for (const timeline of animations.get('move')!.timelines) timeline.apply(pose, time);
      return pose.bones[7]!;
    };
    expect(xAt(1)).toBe(5);
    expect(xAt(1.1) - xAt(1)).toBeGreaterThan(0.4);
    expect(xAt(0.1)).toBeLessThan(0.2);
    expect(10 - xAt(1.9)).toBeLessThan(0.2);
  });

  it('changes colours, attachments and the order of the slots', () => {
    const { pose } = play(
      {
        slots: {
          eyes: { attachment: [{ name: null }, { time: 1, name: 'closed' }] },
          body: { rgba: [{ color: 'ffffffff' }, { time: 2, color: 'ff000000' }] },
          hand: { rgb: [{ color: '00ff00' }], alpha: [{ value: 0 }, { time: 2 }] },
        },
        drawOrder: [{ time: 0.5, offsets: [{ slot: 'hand', offset: -2 }] }],
      },
      1,
    );
    expect(pose.attachments).toEqual(['body', 'closed', 'hand']);
    expect([...pose.colors]).toEqual([1, 0.5, 0.5, 0.5, 1, 1, 1, 1, 0, 1, 0, 0.5]);
    expect([...pose.order]).toEqual([2, 0, 1]);
  });

  it('rejects an invalid file with the reason', () => {
    expect(() => readSkeleton({} as SkeletonFile)).toThrow('no bones');
    expect(() => readSkeleton({ bones: [{ name: 'a', parent: 'b' }] })).toThrow('"b"');
    expect(() => readSkeleton(figure({ move: { bones: { leg: {} } } }))).toThrow('"leg"');
  });
});

describe('tracks', () => {
  const second: AnimationRecord = { bones: { body: { rotate: [{ value: 0 }, { time: 1, value: 10 }] } } };
  const start = () => {
    const { animations } = readSkeleton(figure({ jump: second, idle: second, still: {} }));
    const tracks = new Tracks();
    const heard: string[] = [];
    tracks.onStart = (name) => heard.push(`${name}>`);
    tracks.onComplete = (name) => heard.push(`${name}|`);
    return {
      tracks,
      heard,
      jump: animations.get('jump')!,
      idle: animations.get('idle')!,
      still: animations.get('still')!,
    };
  };
  const advance = (tracks: Tracks, seconds: number) => {
    for (let time = 0; time < seconds - 0.01; time += 0.1) tracks.advance(0.1);
  };

  it('play animations one after the other, or start the next before the end', () => {
    const { tracks, heard, jump, idle } = start();
    tracks.set(0, jump, false);
    tracks.add(0, idle, true);
    advance(tracks, 2.55);
    expect(heard).toEqual(['jump>', 'jump|', 'idle>', 'idle|']);

    heard.length = 0;
    tracks.set(0, jump, false);
    tracks.add(0, idle, true, -0.7);
    advance(tracks, 0.45);
    expect(heard).toEqual(['jump>', 'idle>']);

    heard.length = 0;
    tracks.set(0, jump, false);
    advance(tracks, 5);
    tracks.add(0, jump, false);
    advance(tracks, 0.5);
    expect(heard).toEqual(['jump>', 'jump|', 'jump>']);
  });

  it('let a listener start the next animation', () => {
    const { tracks, heard, jump } = start();
    tracks.onComplete = () => tracks.set(0, jump, false);
    tracks.set(0, jump, false);
    advance(tracks, 3.35);
    expect(heard).toHaveLength(4);
  });

  it('return false when nothing moves any more', () => {
    const { tracks, jump, idle, still } = start();
    tracks.set(0, jump, false);
    expect(tracks.advance(0.5)).toBe(true);
    expect(tracks.advance(0.6)).toBe(true);
    expect(tracks.advance(0.1)).toBe(false);
    tracks.set(0, still, true);
    tracks.advance(0.1);
    expect(tracks.advance(0.1)).toBe(false);
    tracks.set(0, idle, true);
    tracks.clear(0);
    expect(tracks.advance(0.1)).toBe(false);
  });
});
