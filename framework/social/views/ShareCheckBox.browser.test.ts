import { beforeAll, expect, test, vi } from 'vitest';
import { director, Node } from '../../../engine';
import { DataLoader } from '../../data/DataLoader';
import { FakeStorage } from '../../data/testing/FakeStorage';
import { quarvel } from '../../quarvel';
import { startToolkit } from '../../ui/testing/startToolkit';
import { Window, type WindowOptions } from '../../ui/window/Window';
import { windowShare } from '../../ui/window/windowShare';
import { SHARES } from '../SHARES';
import { Social } from '../Social';
import { ShareBonusButton } from './ShareBonusButton';
import { createShareCheckBox, ShareCheckBox } from './ShareCheckBox';

const shareDialog = vi.fn((_data: object, onResult: (code: number) => void) => {
  onResult(Social.CODE_SUCCEED);
  onResult(Social.CODE_SUCCEED);
});
const logEvent = vi.fn();

class PrizeWindow extends Window {
  constructor(private readonly more: WindowOptions = {}) {
    super();
  }
  protected override onWindowLoaded(): void {
    const content = new Node();
    content.setContentSize(400, 300);
    super.onWindowLoaded({ name: 'prize', content, share: { shareId: 'reward' }, ...this.more });
  }
}

beforeAll(async () => {
  director.pause();
  await startToolkit({ width: 1334, height: 750 });
  windowShare.createCheckBox = createShareCheckBox;
});

function openWindow(options: WindowOptions = {}) {
  const window = quarvel.windows.open(PrizeWindow, options);
  let box: ShareCheckBox | undefined;
  window.runForAllChildren((node) => {
    if (node instanceof ShareCheckBox) box = node;
  });
  return { window, box, height: window.windowSize!.height };
}

test('a window posts its reward once when it closes, unless the player has cleared the check box', () => {
  let isLoggedIn = false;
  const social = { isLoggedIn: () => isLoggedIn, checkConnection: (next: () => void) => next(), shareDialog };
  Object.assign(quarvel, {
    social: { ...social, getLocalStoragePreffix: () => '' },
    flags: {},
    eventLogger: { logEvent },
  });
  // A window whose second button isn't available.
  const plain = openWindow({ buttons: [undefined] });
  plain.window.close();
  expect([plain.box, shareDialog.mock.calls.length]).toEqual([undefined, 0]);
  isLoggedIn = true;
  const first = openWindow();
  expect(first.height).toBeGreaterThan(plain.height);
  first.window.close();
  expect(shareDialog).toHaveBeenCalledOnce();
  expect(logEvent.mock.calls).toEqual([['share'], ['share_item', { id: 'reward' }]]);
  const second = openWindow();
  second.box!.onClick();
  second.window.close();
  const third = openWindow();
  expect(third.box!.isSelected()).toBe(false);
  third.window.close();
  expect(shareDialog).toHaveBeenCalledOnce();
});

test('a button for sharing pays its gold once, leaves the window, and replaces the check box', () => {
  const user = { gold: 0, checkAvailable: () => true, setGold: (gold: number) => Object.assign(user, { gold }) };
  Object.assign(quarvel, { user, rewardedAdsManager: { isAvailable: () => false } });
  DataLoader.init(new FakeStorage(), '');
  shareDialog.mockClear();
  const callback = vi.fn();
  const button = ShareBonusButton.create({ shareBonus: SHARES.newLeague, callback })!;
  const { window, box } = openWindow({ button: { text: 'messages:OK', onPressed: () => {} }, buttons: [button] });
  expect(box).toBeUndefined();
  button.action();
  expect([user.gold, callback.mock.calls.length, shareDialog.mock.calls.length]).toEqual([50, 1, 1]);
  director.step(0.4);
  expect(button.parent).toBeUndefined();
  window.close();
  expect(shareDialog).toHaveBeenCalledOnce();
  expect(ShareBonusButton.create({ shareBonus: SHARES.newLeague })).toBeUndefined();
});
