import { beforeAll, expect, test, vi } from 'vitest';
import { director, type Node, type Rect } from '../../../engine';
import { finger, play } from '../../../engine/testing/startEngine';
import { dressGame } from '../../../merge/styles/dressGame';
import { noop } from '../../core/noop';
import { COLORS } from '../../core/styles/COLORS';
import { CountDown } from '../../core/time/CountDown';
import { quarvel } from '../../quarvel';
import { Chat } from '../../social/Chat';
import { Button } from '../../ui/buttons/Button';
import { sceneDecors } from '../../ui/skins/SceneDecors';
import { startToolkit } from '../../ui/testing/startToolkit';
import { ImageFont } from '../../ui/text/ImageFont';
import { LabelTTF } from '../../ui/text/LabelTTF';
import { MenuBar } from '../MenuBar';
import { MenuBarItem } from '../MenuBarItem';
import { fillSceneHud } from './fillSceneHud';
import { LotteryBadge } from './LotteryBadge';
import { MenuBarItemView } from './MenuBarItemView';
import { MenuBarWithTimeoutView } from './MenuBarWithTimeoutView';

const icon = '@menubar#frame#coin_png';

beforeAll(async () => {
  director.pause();
  await startToolkit({ width: 1334, height: 750, dress: dressGame });
  const environment = {
    scene: 'main',
    isMainScene: () => true,
    isMiniGameScene: () => false,
    isGameScene: () => false,
    isWysiwygScene: () => false,
    isScene: () => false,
  };
  Object.assign(quarvel.environment, environment);
  quarvel.chat = new Chat();
  fillSceneHud();
});

/** Returns a node's rectangle on the screen. */
function locate(node: Node): Rect {
  const { x, y } = node.convertToWorldSpace({ x: 0, y: 0 });
  const corner = node.convertToWorldSpace({ x: node.width, y: node.height });
  return { x, y, width: corner.x - x, height: corner.y - y };
}

const overlap = (a: Rect, b: Rect): boolean =>
  a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;

test.each([
  [1334, 750],
  [2000, 900],
  [1024, 768],
  [1000, 1000],
  [750, 1334],
  [360, 800],
])("on a screen of %i × %i, all counters are visible, readable and don't overlap", async (width, height) => {
  const items = [5, 1_000_000, 75, 123_456, 0, 2].map(
    (value, index) => new MenuBarItem({ name: `Item${index}`, icon, availableOnScenes: ['main'], value: () => value }),
  );
  quarvel.menuBar = new MenuBar(items);
  const scene = await startToolkit({ width, height });
  const counters = [...scene.upMenuBar!.children, scene.upMenuButtons!].map(locate);
  expect(counters).toHaveLength(items.length + 1);
  const { size } = director;
  for (const [index, box] of counters.entries()) {
    expect(box.x).toBeGreaterThanOrEqual(0);
    expect(box.x + box.width).toBeLessThanOrEqual(size.width);
    expect(box.y + box.height).toBeLessThanOrEqual(size.height);
    expect(counters.filter((other, place) => place !== index && overlap(box, other))).toEqual([]);
    // In CSS pixels.
    expect((box.height * width) / size.width).toBeGreaterThan(20);
  }
});

test('an upright phone shows a large amount with fewer digits instead of smaller ones', async () => {
  const config = { name: 'Coins', icon, availableOnScenes: ['main'], value: () => 129_999 };
  const read = async (width: number, height: number) => {
    const { scene } = await startToolkit({ width, height });
    const view = new MenuBarItemView(new MenuBarItem(config));
    scene.addChild(view);
    view.setWidth(view.minWidth);
    const texts: string[] = [];
    view.runForAllChildren((node) => {
      if (node instanceof ImageFont || node instanceof LabelTTF) texts.push(node.getString());
    });
    return texts;
  };
  expect(await read(390, 844)).toEqual(['129K']);
  expect(await read(1334, 750)).toEqual(['129999']);
});

test('a counter with a clock shows changes, and its colour shows a full amount', async () => {
  let energy = 0;
  const total = 80;
  const config = { name: 'Energy', icon, availableOnScenes: ['main'], value: () => energy };
  const item = Object.assign(new MenuBarItem(config), { getTotal: () => total });
  item.timer = new CountDown(60_000, { permanent: true });
  const { scene } = await startToolkit({ width: 1334, height: 750 });
  const view = new MenuBarWithTimeoutView(item);
  scene.addChild(view);
  const change = (value: number) => {
    const delta = value - energy;
    energy = value;
    item.onChangeText(delta);
    play(0.6);
    const texts: Record<string, number> = {};
    view.runForAllChildren((node) => {
      if (node instanceof ImageFont) texts[node.getString()] = node.color;
    });
    return texts;
  };
  expect(change(5)).toMatchObject({ '+5': expect.anything(), 5: COLORS.COLOR_RED.hex });
  expect(change(40)).toMatchObject({ '+35': expect.anything(), 40: COLORS.WHITE.hex });
  expect(change(80)).toMatchObject({ '+40': expect.anything(), 80: COLORS.LIFE_GREEN.hex });
  item.timer.remove();
});

test('a counter has a plus button and a lottery badge while they are available', async () => {
  const { scene } = await startToolkit({ width: 1334, height: 750 });
  const isActive = vi.fn(() => true);
  const forces = { isRunningForce: () => false };
  Object.assign(quarvel, {
    eventManager: { isActive, getFeatureEvent: () => undefined },
    flags: { nopayments: false },
    forces,
  });
  const config = { name: 'Gold', icon, availableOnScenes: ['main'], value: () => 1_234_567, onClickWindow: 'Shop' };
  const item = new MenuBarItem({ ...config, plusButton: true, lottery: true, needPayments: () => true });
  const open = vi.spyOn(item, 'action').mockImplementation(noop);
  vi.spyOn(item, 'canActionNow').mockReturnValue(true);
  const view = new MenuBarItemView(item);
  view.setPosition(300, 300);
  scene.addChild(view);
  const find = (Type: typeof Button | typeof LotteryBadge) => view.children.find((child) => child instanceof Type);
  const plus = find(Button)!.getBoundingBox();
  const place = view.convertToWorldSpace({ x: plus.x + plus.width / 2, y: plus.y + plus.height / 2 });
  finger('down', place.x, place.y);
  finger('up', place.x, place.y);
  expect(open).toHaveBeenCalledOnce();
  expect(find(LotteryBadge)).toBeDefined();
  isActive.mockReturnValue(false);
  quarvel.flags.nopayments = true;
  item.onChangeExtras();
  expect([find(Button), find(LotteryBadge)]).toEqual([undefined, undefined]);
});

test('a tap on a counter with a tooltip shows the tooltip and runs the action', async () => {
  const { scene } = await startToolkit({ width: 1334, height: 750 });
  Object.assign(quarvel, { forces: { closeRunningForce: noop } });
  const show = vi.spyOn(quarvel.tooltipManager, 'show').mockImplementation(noop);
  const item = new MenuBarItem({
    name: 'Timer',
    icon,
    availableOnScenes: ['main'],
    value: () => 1,
    tooltip: 'Time left',
  });
  const open = vi.spyOn(item, 'action').mockImplementation(noop);
  vi.spyOn(item, 'canActionNow').mockReturnValue(true);
  const view = new MenuBarItemView(item);
  view.setPosition(300, 300);
  scene.addChild(view);
  finger('down', 300, 300);
  // Without a window, the counter doesn't look like a button.
  expect(view.scaleX).toBe(1);
  finger('up', 300, 300);
  await expect.poll(() => show.mock.calls).toEqual([[view, expect.objectContaining({ text: 'Time left' })]]);
  expect(open).toHaveBeenCalledOnce();
});

test('a season decorates the counters and buttons of new scenes', async () => {
  const listCurrentFeatures = vi.fn(() => ['energy', 'memorial']);
  Object.assign(quarvel.eventManager, { listCurrentFeatures });
  const star = { image: icon, x: { align: 'right' }, y: 7, scale: 0.5 } as const;
  Object.assign(sceneDecors, { menuBarItemMemorial: [star], sceneControlButtonMemorial: [star, star] });
  const items = ['GoldItem', 'CoinsItem'].map(
    (name) => new MenuBarItem({ name, icon, availableOnScenes: ['main'], value: () => 1 }),
  );
  const countStars = async () => {
    quarvel.skins.update();
    quarvel.menuBar = new MenuBar(items);
    const scene = await startToolkit({ width: 1334, height: 750 });
    const parts = [...scene.upMenuBar!.children, ...scene.upMenuButtons!.children];
    return parts.map(({ children }) => children.filter(({ y, scaleX }) => y === 7 && scaleX === 0.5).length);
  };
  expect(await countStars()).toEqual([1, 0, 0, 2]);
  listCurrentFeatures.mockReturnValue([]);
  expect(await countStars()).toEqual([0, 0, 0, 0]);
});
