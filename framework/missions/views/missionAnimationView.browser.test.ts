import { beforeEach, expect, test, vi } from 'vitest';
import { director, Node } from '../../../engine';
import { play } from '../../../engine/testing/startEngine';
import { missionTypes } from '../../data/missionTypes';
import { startToolkit } from '../../ui/testing/startToolkit';
import { Missions } from '../Missions';
import { MissionAnimationView } from './MissionAnimationView';

const icon = '@reward_icons#frame#reward_exp_png';
const beginPos = { x: 300, y: 600 };
let parent: Node;

beforeEach(async () => {
  director.pause();
  const { scene } = await startToolkit({ width: 750, height: 1334 });
  parent = new Node();
  scene.addChild(parent);
});

test('a large burst starts within three seconds, spreads to both sides and removes its items', () => {
  MissionAnimationView.show(missionTypes.TYPE_COMBO, parent, { amount: 60, victory: true, beginPos, icon });
  MissionAnimationView.show(missionTypes.TYPE_LANTERN, parent, { beginPos, icon });
  expect(parent.children).toHaveLength(60);
  play(3);
  const moved = parent.children.map(({ x }) => x - beginPos.x);
  expect([Math.min(...moved) < -100, Math.max(...moved) > 100]).toEqual([true, true]);
  play(2.2);
  expect(parent.children).toHaveLength(0);
});

test('an item that flies to a target lands there once and calls back', () => {
  const targetPos = { x: 700, y: 900 };
  const callback = vi.fn(() => parent.children.length);
  MissionAnimationView.show(missionTypes.TYPE_COLLECT_MARK, parent, { beginPos, targetPos, icon, callback });
  const [item] = parent.children;
  play(3);
  expect([item!.x, item!.y, item!.scaleX, callback.mock.results]).toEqual([
    700,
    900,
    1,
    [{ type: 'return', value: 0 }],
  ]);
});

test('the items of a tournament without star images look like its icon', () => {
  Missions.add(missionTypes.TYPE_LETTER, { name: 'Candies', icon });
  MissionAnimationView.show(missionTypes.TYPE_LETTER, parent, { victory: true, beginPos });
  expect(parent.children[0]!.children[0]!.width).toBeGreaterThan(0);
});
