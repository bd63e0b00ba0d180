import { expect, onTestFinished, test, vi } from 'vitest';
import { ColorLayer, director } from '../../../engine';
import { finger } from '../../../engine/testing/startEngine';
import { dressGame } from '../../../merge/styles/dressGame';
import { COLORS } from '../../core/styles/COLORS';
import { ONE_DAY } from '../../core/time/durations';
import { DataLoader } from '../../data/DataLoader';
import { FakeStorage } from '../../data/testing/FakeStorage';
import { Force } from '../../flow/forces/Force';
import { Forces } from '../../flow/forces/Forces';
import { Metha } from '../../flow/Metha';
import { quarvel } from '../../quarvel';
import { startToolkit } from '../../ui/testing/startToolkit';
import { SideBar } from '../SideBar';
import { SideBarIcon } from '../SideBarIcon';
import { SideBarIconView } from './SideBarIconView';
import { SideBarView } from './SideBarView';
import { sideBarIconStyle } from './sideBarStyles';

test('a hint lifts a new icon above the shadow, and a tap on the icon opens its window', async () => {
  director.pause();
  const bundles = ['game', 'dialogues_minimal', 'sidebar'];
  const scene = await startToolkit({ width: 1334, height: 750, dress: dressGame, bundles });
  DataLoader.init(new FakeStorage(), 'test');
  Object.assign(quarvel, { eventLogger: { logEvent: vi.fn() }, synchronizer: { addUpdateTask: vi.fn() } });
  quarvel.metha = new Metha();
  quarvel.metha.freeFocus('initialize');
  quarvel.windows.register('Force', Force);
  quarvel.forces = new Forces();
  const config = { name: 'Tasks', window: 'Force', focus: 'Tasks', force: Forces.DAILY_TASKS_FORCE };
  const icon = new SideBarIcon({ ...config, isAvailable: () => true, getState: () => ({}) });
  const press = vi.spyOn(icon, 'onPressed').mockImplementation(() => {});
  quarvel.sideBar = new SideBar([icon]);
  const view = new SideBarView({ silent: true });
  scene.scene.addChild(view);
  quarvel.sideBar.refreshAllIcons();
  const [picture] = view.children;
  quarvel.sideBar.showAnyForce();
  await expect.poll(() => picture!.parent === view).toBe(false);
  director.step(0.1);
  const { x, y } = picture!.parent!.convertToWorldSpace(picture!.getPosition());
  finger('down', x, y);
  finger('up', x, y);
  expect(press).toHaveBeenCalledOnce();
  expect([picture!.parent === view, quarvel.metha.isFocused()]).toEqual([true, false]);
});

test.each([
  [750, 1334],
  [1024, 768],
  [1334, 750],
  [2000, 900],
])('ten icons with clocks fit a screen of %i × %i', async (width, height) => {
  director.pause();
  const scene = await startToolkit({ width, height, dress: dressGame, bundles: ['game', 'sidebar'] });
  quarvel.sideBar = new SideBar([]);
  const view = new SideBarView({ silent: true });
  scene.scene.addChild(view);
  view.setPosition(scene.width / 2, scene.height / 2);
  for (const name of 'abcdefghij') {
    const getState = () => ({ leftTime: 6.9 * ONE_DAY, attention: true });
    const icon = new SideBarIcon({ name, window: 'Force', focus: name, isAvailable: () => true, getState });
    icon.resetState();
    quarvel.sideBar.addIcon(icon);
  }
  view.toggle(true, true);
  const corners = view.children.flatMap((icon) =>
    icon.children.flatMap((part) => [
      part.convertToWorldSpace({ x: 0, y: 0 }),
      part.convertToWorldSpace({ x: part.width, y: part.height }),
    ]),
  );
  expect(corners).toHaveLength(60);
  expect(corners.filter(({ x, y }) => x < 0 || y < 0 || x > scene.width || y > scene.height)).toEqual([]);
});

test('an icon gets its own colours when it is unlocked', async () => {
  const { scene } = await startToolkit({ width: 1334, height: 750, dress: dressGame, bundles: ['sidebar'] });
  onTestFinished(() => {
    sideBarIconStyle.lock.color = undefined;
  });
  sideBarIconStyle.lock.color = COLORS.COLOR_GRAY;
  const picture = () => new ColorLayer(COLORS.WHITE.hex, 10, 10);
  let locked = true;
  const getState = () => ({ picture, locked });
  const icon = new SideBarIcon({ name: 'Cup', window: 'Force', focus: 'Cup', isAvailable: () => true, getState });
  const view = new SideBarIconView(icon);
  scene.addChild(view);
  const readPlate = () => view.children[0]!.color;
  expect(readPlate()).toBe(COLORS.COLOR_GRAY.hex);
  locked = false;
  icon.resetState();
  expect(readPlate()).toBe(COLORS.WHITE.hex);
});
