import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { director } from '../../../engine';
import { play } from '../../../engine/testing/startEngine';
import { dailyTaskTypes } from '../../missions/dailyTaskTypes';
import { quarvel } from '../../quarvel';
import { startToolkit } from '../../ui/testing/startToolkit';
import { Social } from '../Social';
import { FbConnectWindow } from '../windows/FbConnectWindow';
import { FbButton } from './FbButton';

/** A platform whose login and invitations have the result that the test sets. */
class FakePlatform extends Social {
  loggedIn = false;
  answer = Social.CODE_SUCCEED;
  override getCode = () => 'facebook-androidsocial';
  override isLoggedIn = () => this.loggedIn;
  override login = (onSuccess: () => void, onFailure?: () => void) => {
    if (this.answer === Social.CODE_SUCCEED) onSuccess();
    else onFailure?.();
  };
  override inviteFriends = (_options: object, callback: (code: number) => void) => callback(this.answer);
}

let platform: FakePlatform;
const addProgress = vi.fn();
const logEvent = vi.fn();
const onSuccess = vi.fn();
const onFailure = vi.fn();

beforeAll(() => director.pause());
beforeEach(async () => {
  const scene = await startToolkit({ width: 1334, height: 750, bundles: ['social_buttons'] });
  vi.clearAllMocks();
  platform = new FakePlatform();
  platform.setInitialized(true);
  Object.assign(quarvel, { social: platform, dailyTasks: { addProgress }, eventLogger: { logEvent } });
  scene.visible = true;
});

const press = (options: object = {}) => {
  const button = new FbButton({ source: 'facebook', onSuccess, onFailure, ...options });
  director.scene!.addChild(button);
  button.action();
  return button;
};
const calls = () => [onSuccess, onFailure].map(({ mock }) => mock.calls.length);

test('the button logs in, then invites friends, and only successes are counted', () => {
  press();
  expect(logEvent).toHaveBeenCalledExactlyOnceWith('login', { method: 'facebook' });
  platform.loggedIn = true;
  press();
  expect(addProgress).toHaveBeenCalledExactlyOnceWith(dailyTaskTypes.INVITE_FRIENDS);
  platform.answer = Social.CODE_CANCELLED;
  press();
  press({ login: true });
  expect(calls()).toEqual([2, 2]);
  expect([addProgress, logEvent].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
});

test('a press while the platform is starting shows a notice; later the same button works', () => {
  platform.setInitialized(false);
  const notice = vi.spyOn(quarvel.notification, 'create');
  const button = press();
  expect(notice).toHaveBeenCalledExactlyOnceWith('messages:SocialManager.Initialization');
  expect(calls()).toEqual([0, 0]);
  platform.setInitialized(true);
  button.action();
  expect(calls()).toEqual([1, 0]);
});

test('the window calls back once, after a login or when it is closed', () => {
  const listButtons = (window: FbConnectWindow) => {
    const buttons: FbButton[] = [];
    window.runForAllChildren((node) => void (node instanceof FbButton && buttons.push(node)));
    return buttons;
  };
  const first = quarvel.windows.open(FbConnectWindow, onSuccess, onFailure);
  expect(listButtons(first).map(({ source }) => source)).toEqual(['androidsocial', 'facebook']);
  listButtons(first)[0]!.action();
  director.step(1);
  expect([first.closed, ...calls()]).toEqual([true, 1, 0]);
  quarvel.windows.open(FbConnectWindow, onSuccess, onFailure).close();
  play(1);
  expect(calls()).toEqual([1, 1]);
});
