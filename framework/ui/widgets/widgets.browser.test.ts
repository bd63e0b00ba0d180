import { beforeAll, expect, test, vi } from 'vitest';
import { director, Node, type Sprite } from '../../../engine';
import { finger, play } from '../../../engine/testing/startEngine';
import { noop } from '../../core/noop';
import { Color } from '../../core/styles/Color';
import { FONTS } from '../../core/styles/FONTS';
import { quarvel } from '../../quarvel';
import { Button } from '../buttons/Button';
import { CheckBox } from '../buttons/CheckBox';
import { TOP_TO_BOTTOM } from '../layout/arrangeWithMargins';
import { GridLayout } from '../layout/GridLayout';
import { Layout } from '../layout/Layout';
import { wrapWithPadding } from '../layout/wrapWithPadding';
import type { FixedWidthScene } from '../scene/FixedWidthScene';
import { startToolkit } from '../testing/startToolkit';
import { LabelTTF } from '../text/LabelTTF';
import { TooltipRewardsView } from '../tooltip/TooltipRewardsView';
import { AutoScrollText } from './AutoScrollText';
import { Avatar } from './Avatar';
import { CountDownView } from './CountDownView';
import { Path } from './Path';
import { ScaledProgressBar } from './ScaledProgressBar';
import { Tabs } from './Tabs';

let scene: FixedWidthScene;
beforeAll(async () => {
  director.pause();
  scene = await startToolkit({ width: 1000, height: 1334, bundles: ['game'] });
});

const box = (width = 100, height = width) => {
  const node = new Node();
  node.setContentSize(width, height);
  node.setAnchorPoint(0.5, 0.5);
  return node;
};
const places = (nodes: readonly Node[], axis: 'x' | 'y') => nodes.map((node) => node[axis]);
const show = <T extends Node>(node: T): T => {
  node.setPosition(500, 600);
  scene.addChild(node);
  return node;
};
const tap = () => {
  finger('down', 500, 600);
  finger('up', 500, 600);
};

test("a row has the size of its contents, and a pulsing node doesn't move its neighbours", () => {
  const nodes = [box(), box(), box()];
  nodes[1]!.baseScale = 1;
  nodes[1]!.setScale(1.5);
  const row = new Layout(nodes, { margin: 10 });
  expect(places(nodes, 'x')).toEqual([50, 160, 270]);
  expect(row.width).toBe(320);
  const column = new Layout([box(), box()], { direction: TOP_TO_BOTTOM });
  expect(places(column.children, 'y')).toEqual([150, 50]);
});

test('`x` sets the padding of each side that has none of its own', () => {
  expect(wrapWithPadding(box(), { left: 0, right: 5, x: 12, top: 3 }).width).toBe(118);
});

test('a grid starts at the top and has the remainder in its last row', () => {
  const nodes = [box(), box(), box(), box(), box()];
  const grid = new GridLayout(nodes, { columns: 2, margin: { x: 10, y: 20 } });
  expect(places(nodes, 'x')).toEqual([50, 160, 50, 160, 50]);
  expect(places(nodes, 'y')).toEqual([290, 290, 170, 170, 50]);
  expect([grid.width, grid.height]).toEqual([210, 340]);
});

test('a disabled button swallows a tap, and a dimmed one works', () => {
  const behind = vi.fn();
  const clicked = vi.fn();
  const lower = show(new Button({ text: 'Below', noThrottle: true, onClicked: behind }));
  const button = show(new Button({ text: 'Sell', noThrottle: true, onClicked: clicked }));
  button.disable();
  tap();
  expect(clicked).not.toHaveBeenCalled();
  button.enable();
  button.setBright(false);
  tap();
  expect(clicked).toHaveBeenCalledOnce();
  button.visible = false;
  tap();
  expect(behind).toHaveBeenCalledOnce();
  for (const node of [lower, button]) node.removeFromParent();
});

test('a button grows with its caption up to its maximum, and the caption stays inside', () => {
  const text = 'A caption of many words for one small button';
  const wide = new Button({ width: 200, height: 100, text, padding: { x: 20 } });
  expect(wide.width).toBeGreaterThan(800);
  const narrow = new Button({ width: 200, height: 100, text, maxWidth: 200 });
  expect(narrow.width).toBe(200);
  expect(narrow.text!.width).toBeLessThanOrEqual(160);
  expect(narrow.text!.height).toBeLessThanOrEqual(100);
});

test('a check box reports changes, and its initial state only when it is checked', () => {
  const onChange = vi.fn();
  new CheckBox({ onChange });
  expect(onChange).not.toHaveBeenCalled();
  const checked = new CheckBox({ onChange, isSelected: true });
  checked.onClick();
  expect(onChange.mock.calls).toEqual([[true], [false]]);
});

test('a bar fills by its percentage with a minimum width, and a jump ends an animation', () => {
  const progress = '@menubar#frame#menubar_progress_png';
  const bar = show(new ScaledProgressBar({ progress, padding: { x: 5 }, minProgressWidth: 40 }));
  bar.setDimension({ width: 210, height: 30 });
  const fill = bar.children[0]!;
  const widthAt = (percentage: number) => {
    bar.setPercentage(percentage);
    return fill.width;
  };
  expect([0, 1, 50, 100, 120].map(widthAt)).toEqual([0, 40, 100, 200, 200]);
  const done = vi.fn();
  bar.animatedChange(-50, done, { time: 1, easing: false });
  director.step(0.5);
  expect(bar.getPercentage()).toBeCloseTo(75);
  bar.setPercentage(10);
  director.step(1);
  expect(bar.getPercentage()).toBe(10);
  expect(done).not.toHaveBeenCalled();
  bar.removeFromParent();
});

test('a timer follows its countdown and removes it at the end, unless it is permanent', () => {
  const countDown = { left: 90_000, permanent: false, onSecond: noop as (left: number) => void, remove: vi.fn() };
  const source = Object.assign(countDown, { getTimeLeft: () => countDown.left });
  const view = show(new CountDownView(source, { font: FONTS.SMALL_WHITE_TEXT!, showHours: false }));
  const textOf = () => JSON.stringify(view.children[0]!.children[0]!.children.length);
  expect(textOf()).toBe('5');
  countDown.left = 100_000_000;
  countDown.onSecond(0);
  expect(textOf()).not.toBe('5');
  view.removeFromParent();
  expect(countDown.remove).toHaveBeenCalledOnce();
  countDown.permanent = true;
  const former = show(new CountDownView(source, { font: FONTS.SMALL_WHITE_TEXT! }));
  const next = show(new CountDownView(source, { font: FONTS.SMALL_WHITE_TEXT! }));
  next.fitTo(60);
  expect(next.width).toBeLessThanOrEqual(60);
  former.removeFromParent();
  expect(countDown.remove).toHaveBeenCalledOnce();
  countDown.left = 3000;
  countDown.onSecond(0);
  const text = next.children[0]!.children[0]!;
  expect(text.children).toHaveLength('00:00:03'.length);
  expect(text.width * text.scaleX).toBeLessThanOrEqual(60);
  next.removeFromParent();
});

test('a path that fades in has the points and the colour set before, and a reset restores its first colour', () => {
  const path = show(new Path(new Color(255, 255, 255)));
  const points = [
    { x: 0, y: 0 },
    { x: 90, y: 0 },
  ];
  const fadeIn = () => {
    path.setPath(points);
    path.animateFadeIn();
    play(0.5);
    return path.children.filter(({ visible }) => visible).map(({ color }) => color);
  };
  path.pathColor = new Color(255, 0, 0);
  expect(fadeIn()).toEqual([0xff0000]);
  path.reset();
  expect(fadeIn()).toEqual([0xffffff]);
});

test('a tab creates its content once and hides it while another is open', () => {
  const generator = vi.fn(() => box());
  const tabs = new Tabs({ b: { text: 'B', generator }, a: { text: 'A' }, 2: { text: '2' } });
  expect(tabs.listIds()).toEqual(['2', 'b', 'a']);
  for (const id of ['b', 'a', 'b', 'b', 'unknown']) tabs.activateTab(id);
  expect(generator).toHaveBeenCalledOnce();
  expect(generator.mock.results[0]!.value.visible).toBe(true);
  tabs.activateTab(2);
  expect(generator.mock.results[0]!.value.visible).toBe(false);
});

test('a tap on a node with a tooltip shows it, and the next tap hides it', async () => {
  const node = show(box(200));
  quarvel.tooltipManager.create(node, { text: 'A barrel' });
  const nextTurn = () => new Promise((resolve) => setTimeout(resolve, 5));
  const bubbles = () => scene.children.filter((child) => child.constructor.name === 'Tooltip').length;
  tap();
  await nextTurn();
  expect(bubbles()).toBe(1);
  director.step(0.3);
  finger('down', 20, 20);
  finger('up', 20, 20);
  await nextTurn();
  director.step(0.5);
  expect(bubbles()).toBe(0);
  node.removeFromParent();
});

test('a tooltip keeps its distance from a node in a scaled window', () => {
  const measureDistance = (scale: number) => {
    const node = show(box(200));
    node.setScale(scale);
    quarvel.tooltipManager.show(node, { rewards: {} });
    const tooltip = scene.children.at(-1)!;
    const distance = tooltip.y - node.convertToWorldSpace({ x: 0, y: node.height }).y;
    for (const part of [tooltip, node]) part.removeFromParent();
    return distance;
  };
  expect(measureDistance(0.5)).toBeCloseTo(measureDistance(1), 0);
});

test('texts change after some seconds, and at once when the arrow is touched', () => {
  const texts = show(new AutoScrollText(['First', 'Second', 'A third one'], { width: 300, height: 100 }));
  const read = () => texts.children.flatMap((child) => (child instanceof LabelTTF && child.visible ? child.text : []));
  texts.reinitTimer();
  expect(read()).toEqual(['First']);
  play(5.05);
  expect(read()).toEqual(['Second']);
  play(3);
  const { x, y } = texts.convertToWorldSpace(texts.children.at(-1)!.getPosition());
  finger('down', x, y);
  finger('up', x, y);
  expect(read()).toEqual(['A third one']);
  play(4);
  expect(read()).toEqual(['A third one']);
  play(1.1);
  expect(read()).toEqual(['First']);
});

test('an avatar with an expired URL requests a new one and shares it, and shows the default image without any', async () => {
  const log = vi.spyOn(console, 'log').mockImplementation(noop);
  const post = vi.fn();
  const fresh = `${location.origin}/gone-too.png`;
  const aboutUser = vi.fn((_id: string, answer: (user: object) => void) =>
    answer({ picture: { data: { url: fresh } } }),
  );
  const social = { isLoggedIn: () => true, hasFacebookIds: false, aboutUser };
  Object.assign(quarvel, { user: { id: 'me' }, restClient: { post }, social });
  quarvel.config.portraitHost = location.host;
  // Another network may know somebody else by this id.
  show(new Avatar({ id: 'a/b', avatar: `${location.origin}/gone-elsewhere.png` }));
  await expect.poll(() => log).toHaveBeenCalledTimes(1);
  expect(aboutUser).not.toHaveBeenCalled();
  social.hasFacebookIds = true;
  const avatar = show(new Avatar({ id: 'a/b', avatar: `${location.origin}/gone.png` }));
  const { children } = avatar;
  await expect.poll(() => log).toHaveBeenCalledTimes(3);
  expect([aboutUser.mock.calls[0]![0], post.mock.calls[0]!.slice(0, 2)]).toEqual([
    'a/b',
    ['/info/a%2Fb', { avatar: fresh }],
  ]);
  expect(avatar.children).toHaveLength(children.length);
  log.mockRestore();
});

test('an avatar that this version of the game lacks leaves the default image in place', () => {
  const listFrames = (avatar: Avatar) => avatar.children.map((image) => (image as Sprite).spriteFrameName);
  expect(listFrames(new Avatar({ avatar: '#avatars/gone.png' }))).toEqual(listFrames(new Avatar({})));
});

test('a tooltip lists boosters, time and amounts of a prize, with short words', () => {
  const prize = { gold: 50, unlimitedLives: '12 hours', boosters: { 5: 2, 6: 1 }, exp: 0 };
  const texts = new TooltipRewardsView(prize).children.map(({ children }) => (children[0] as LabelTTF).getString());
  expect(texts).toEqual(['2', '1', '12h.', '50']);
});
