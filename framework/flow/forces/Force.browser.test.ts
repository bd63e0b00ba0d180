import { beforeAll, expect, test, vi } from 'vitest';
import { director, Node, type Rect, Sprite } from '../../../engine';
import { finger, play } from '../../../engine/testing/startEngine';
import { DataLoader } from '../../data/DataLoader';
import { FakeStorage } from '../../data/testing/FakeStorage';
import { quarvel } from '../../quarvel';
import { Button } from '../../ui/buttons/Button';
import { onClick } from '../../ui/pointer/onClick';
import type { FixedWidthScene } from '../../ui/scene/FixedWidthScene';
import { startToolkit } from '../../ui/testing/startToolkit';
import { MinimalDialogue } from '../dialogues/MinimalDialogue';
import { FingerView } from './FingerView';
import { Force } from './Force';
import { Forces } from './Forces';

let scene: FixedWidthScene;
const logError = vi.fn();
const logEvent = vi.fn();

beforeAll(async () => {
  director.pause();
  scene = await startToolkit({ width: 1334, height: 750, bundles: ['game', 'dialogues_minimal'] });
  DataLoader.init(new FakeStorage(), 'test');
  const services = { eventLogger: { logEvent }, errorHandler: { logError }, synchronizer: { addUpdateTask: vi.fn() } };
  Object.assign(quarvel, services);
  quarvel.windows.register('Force', Force);
  quarvel.forces = new Forces();
});

const tap = ({ x, y }: { x: number; y: number }) => {
  finger('down', x, y);
  finger('up', x, y);
};
const find = <T extends Node>(Kind: new (...args: never[]) => T): T | undefined => {
  let found: T | undefined;
  scene.performRecursive((node) => {
    if (node instanceof Kind) found ??= node;
  });
  return found;
};

/** Adds a button to the scene, below a scaled parent. */
function addButton(x: number, y: number, press = () => {}) {
  const parent = new Node();
  parent.setScale(0.5);
  scene.scene.addChild(parent);
  const button = new Sprite('@main#frame#attention_png');
  button.setContentSize(200, 100);
  button.setPosition(2 * x, 2 * y);
  parent.addChild(button);
  onClick(button, press);
  play(0.1);
  return button;
}

const overlaps = (a: Rect, b: Rect) =>
  a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;

test('a control is lifted above the shadow without moving, can be pressed, and returns to its parent', () => {
  const press = vi.fn(() => quarvel.forces.closeRunningForce());
  const other = vi.fn();
  const button = addButton(500, 700, press);
  const neighbour = addButton(1500, 300, other);
  const { parent } = button;
  const place = button.convertToWorldSpace({ x: 0, y: 0 });
  const goOn = vi.fn();
  quarvel.forces.create(button, Forces.DAILY_TASKS_FORCE);
  quarvel.forces.onceForceClosed = goOn;
  play(1);
  expect(button.parent === parent).toBe(false);
  // Its own position is unchanged, so that layouts can still handle it.
  expect(button.getPosition()).toEqual({ x: 1000, y: 1400 });
  expect(button.convertToWorldSpace({ x: 0, y: 0 })).toEqual(place);
  expect(overlaps(find(MinimalDialogue)!.getGlobalBoundingBox(), button.getGlobalBoundingBox())).toBe(false);
  expect(find(FingerView)?.getGlobalBoundingBox()).toMatchObject({ x: 500, y: 700 });
  tap({ x: 1500, y: 300 });
  expect(other).not.toHaveBeenCalled();
  tap({ x: 500, y: 700 });
  expect([press.mock.calls.length, goOn.mock.calls.length]).toEqual([1, 1]);
  expect([button.parent === parent, quarvel.windows.isActive(), find(FingerView)]).toEqual([true, false, undefined]);
  expect(button.convertToWorldSpace({ x: 0, y: 0 })).toEqual(place);
  tap({ x: 1500, y: 300 });
  expect(other).toHaveBeenCalledOnce();
  neighbour.removeFromParent();
});

test('the hand stays on the screen beside a control at the right edge', () => {
  const button = addButton(2300, 700);
  quarvel.forces.create(button, {});
  play(1);
  const [hand] = find(FingerView)!.children;
  expect(hand!.convertToWorldSpace({ x: hand!.width, y: 0 }).x).toBeLessThan(director.size.width);
  quarvel.forces.closeRunningForce();
  button.removeFromParent();
});

test('a hint without a control lights its highlights and ends at any touch, which also reaches what is behind it', () => {
  const press = vi.fn();
  const button = addButton(500, 700, press);
  const other = addButton(1500, 300);
  const { parent } = other;
  const place = other.convertToWorldSpace({ x: 0, y: 0 });
  const config = { text: 'Well done!', position: 'bottom' } as const;
  quarvel.forces.create(Forces.NO_ELEMENT, config, { highlights: [other] });
  const goOn = vi.fn();
  quarvel.forces.whenForceClosed(goOn);
  play(1);
  expect([other.parent === parent, find(FingerView)]).toEqual([false, undefined]);
  expect(other.convertToWorldSpace({ x: 0, y: 0 })).toEqual(place);
  tap({ x: 500, y: 700 });
  expect([press.mock.calls.length, goOn.mock.calls.length, quarvel.windows.isActive()]).toEqual([1, 1, false]);
  expect(other.parent === parent).toBe(true);
  for (const node of [button, other]) node.removeFromParent();
});

test('a control keeps its size on a turned phone, where the scene behind it is scaled down', () => {
  const button = addButton(2300, 700);
  quarvel.forces.create(button, Forces.PERIODIC_BONUS_FORCE);
  play(1);
  const { width, height } = director.size;
  director.setDesignSize(700, height);
  play(1);
  const [left, right] = [0, button.width].map((x) => button.convertToWorldSpace({ x, y: 0 }).x);
  expect([Math.round(right! - left!), right! <= 700]).toEqual([100, true]);
  quarvel.forces.closeRunningForce();
  director.setDesignSize(width, height);
});

test.each([
  [
    'German',
    'Rindfleischetikettierungsüberwachung! Verschiebe diesen Baumstamm zu den beiden anderen, damit daraus Bretter werden.',
  ],
  [
    'Arabic',
    'هذا هو مكاني المفضل في المملكة كلها! لا أستطيع الانتظار حتى أنفق كل عملاتي المعدنية على هذه المحاصيل اللذيذة.',
  ],
])('a speech bubble contains its whole text on any screen: %s', async (_language, text) => {
  for (const [width, height] of [
    [750, 1334],
    [320, 900],
    [2000, 900],
  ] as const) {
    scene = await startToolkit({ width, height });
    const bubble = new MinimalDialogue({ text });
    scene.scene.addChild(bubble);
    play(2);
    const background = bubble.children.at(-1)!;
    const [label] = background.children;
    const { x, y, width: textWidth, height: textHeight } = label!.getBoundingBox();
    expect(
      [x, y, background.width - x - textWidth, background.height - y - textHeight].every((room) => room >= 0),
    ).toBe(true);
    const box = background.getGlobalBoundingBox();
    expect([box.x >= 0, box.x + box.width <= scene.scene.width, box.y >= 0]).toEqual([true, true, true]);
  }
});

test('a hint ends when its button is disabled, because nothing else can be pressed', () => {
  vi.useFakeTimers();
  const button = new Button({ text: 'messages:Play', onClicked: () => {} });
  scene.scene.addChild(button);
  const goOn = vi.fn();
  quarvel.forces.create(button, { id: 50 });
  quarvel.forces.onceForceClosed = goOn;
  vi.advanceTimersByTime(5000);
  expect(goOn).not.toHaveBeenCalled();
  button.disable();
  vi.advanceTimersByTime(5000);
  expect(goOn).toHaveBeenCalledOnce();
  vi.useRealTimers();
});
