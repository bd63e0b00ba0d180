/*
 * Checks what a node experiences between entering a scene and being cleaned up: its life cycle
 * calls, its listeners, its registrations and its updates. A Recorder writes its calls to a log
 * shared with other nodes, so the tests can compare the order across a parent and its child. The
 * difference between leaving the scene and being cleaned up matters throughout: a node that has
 * only left can come back with its listeners intact.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { director, engineHooks, Node, Scene } from '..';
import { add, startEngine } from '../testing/startEngine';

/**
 * Each hook calls super before it logs. The order matters for the expected logs, in which a child
 * comes before its parent.
 */
class Recorder extends Node {
  constructor(
    override name: string,
    private readonly log: string[],
  ) {
    super();
  }
  override onEnter(): void {
    super.onEnter();
    this.log.push(`${this.name} enters`);
  }
  override onEnterTransitionDidFinish(): void {
    super.onEnterTransitionDidFinish();
    this.log.push(`${this.name} is in`);
  }
  override onExitTransitionDidStart(): void {
    super.onExitTransitionDidStart();
    this.log.push(`${this.name} leaves`);
  }
  override onExit(): void {
    super.onExit();
    this.log.push(`${this.name} is out`);
  }
  override onCleanup(): void {
    super.onCleanup();
    this.log.push(`${this.name} is cleaned up`);
  }
}

let scene: Scene;
beforeEach(async () => {
  scene = await startEngine();
});
// Puts the spied hooks back, so that a replaced one can't affect the next test.
afterEach(() => vi.restoreAllMocks());

test('every node gets the same life cycle calls, also when it moves or the scene changes', () => {
  const log: string[] = [];
  // Empties the log and returns what was in it, so each check sees just the calls since the one
  // before.
  const take = () => log.splice(0);
  const parent = new Recorder('parent', log);
  const child = add(parent, new Recorder('child', log));
  // Joining a parent that is outside the scene causes no calls.
  expect(take()).toEqual([]);
  scene.addChild(parent);
  expect(take()).toEqual(['child enters', 'parent enters', 'child is in', 'parent is in']);
  child.replaceParent(scene);
  // A move to another parent leaves and enters again, but without cleanup.
  expect(take()).toEqual(['child leaves', 'child is out', 'child enters', 'child is in']);
  child.removeFromParent();
  expect(take()).toEqual(['child leaves', 'child is out', 'child is cleaned up']);
  const next = new Scene();
  director.runScene(next);
  // The new scene waits for the next step; even a step of 0 seconds makes the change.
  expect(director.scene).toBe(scene);
  director.step(0);
  expect(director.scene).toBe(next);
  expect(take()).toEqual(['parent leaves', 'parent is out', 'parent is cleaned up']);
});

test('createListener calls back only while the node is in the scene', () => {
  const node = new Node();
  const heard: unknown[] = [];
  // A plain function instead of an arrow function, because the test also checks that `this` is the
  // node.
  const listener = node.createListener(function (value: number) {
    heard.push(this, value);
    return value * 2;
  });
  // The listener already works before the node has entered a scene for the first time.
  expect(listener(1)).toBe(2);
  scene.addChild(node);
  expect(listener(2)).toBe(4);
  node.removeFromParent({ cleanup: false });
  expect(listener(3)).toBeUndefined();
  scene.addChild(node);
  expect(listener(4)).toBe(8);
  node.removeFromParent();
  scene.addChild(node);
  // Cleanup ends the listener for good, even if the node returns. Removal without cleanup merely
  // paused it.
  expect(listener(5)).toBeUndefined();
  expect(heard).toEqual([node, 1, node, 2, node, 4]);
});

test('everything that a node has registered is released with it', () => {
  const styles: Record<string, unknown> = {};
  const calls: string[] = [];
  const load = vi.spyOn(engineHooks, 'loadNodeBundles');
  const release = vi.spyOn(engineHooks, 'releaseNodeBundles');
  const first = add(scene, new Node());
  const second = new Node();
  second.listNodeBundles = () => ['lantern'];
  scene.addChild(second);
  expect(load).toHaveBeenCalledExactlyOnceWith(['lantern']);
  const holder = second.cleanableValue({ heavy: true });
  first.registerTarget(styles);
  first.registerTarget(styles, 'chest');
  second.registerTarget(styles);
  second.registerCleanupCallback(() => calls.push('one'));
  second.registerCleanupCallback(() => calls.push('two'));
  first.removeFromParent();
  // The second node has replaced the first one under `target`, so cleaning up the first must leave
  // that entry alone and delete just its own `chest`.
  expect(styles).toEqual({ target: second });
  second.removeFromParent();
  expect(styles).toEqual({});
  // The holder itself survives, but it gives up the heavy value, so a forgotten reference to the
  // holder doesn't keep that value in memory.
  expect(holder).toEqual({ value: undefined });
  expect(calls).toEqual(['one', 'two']);
  expect(release).toHaveBeenCalledExactlyOnceWith(['lantern']);
});

test("a failing node is reported and doesn't affect others", () => {
  const report = vi.spyOn(engineHooks, 'report').mockImplementation(() => {});
  const broken = add(scene, new Node());
  const sound = add(scene, new Node());
  broken.update = () => {
    throw new Error('broken');
  };
  sound.update = vi.fn();
  // The failing node is scheduled first, so an error that escaped could keep the other node from
  // its update.
  broken.scheduleUpdate();
  sound.scheduleUpdate();
  director.step(0.5);
  expect(report).toHaveBeenCalledExactlyOnceWith(new Error('broken'));
  expect(sound.update).toHaveBeenCalledExactlyOnceWith(0.5);
});
