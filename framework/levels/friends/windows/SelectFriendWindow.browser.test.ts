import { beforeEach, expect, test, vi } from 'vitest';
import { director, type Node } from '../../../../engine';
import { dressGame } from '../../../../merge/styles/dressGame';
import { DataLoader } from '../../../data/DataLoader';
import { FakeStorage } from '../../../data/testing/FakeStorage';
import { levels } from '../../../levelsNamespace';
import { quarvel } from '../../../quarvel';
import { FriendsCache } from '../../../social/FriendsCache';
import { Button } from '../../../ui/buttons/Button';
import { CheckBox } from '../../../ui/buttons/CheckBox';
import { startToolkit } from '../../../ui/testing/startToolkit';
import { SelectFriendWindow } from './SelectFriendWindow';

const friends = [...'abcdefghijkl'].map((id) => ({ id, first_name: `Friend ${id}` }));

/** Opens the window. Returns functions that find its check boxes, that for all friends last, and press "Ask". */
async function open(onSend: (ids: string[], confirm: () => void) => void) {
  quarvel.windows.register('SelectFriendWindow', SelectFriendWindow);
  const window = quarvel.windows.open('SelectFriendWindow', 'askLives', onSend) as SelectFriendWindow;
  await expect.poll(() => window.initializedSuccess).toBe(true);
  const find = <T extends Node>(type: new (...args: never[]) => T): T[] => {
    const found: T[] = [];
    window.runForAllChildren((node: Node) => void (node instanceof type && found.push(node)));
    return found;
  };
  const ask = () => find(Button).find(({ settings }) => settings.text === 'messages:Ask')!.settings.onClicked!();
  return { listBoxes: () => find(CheckBox), ask };
}
const listChosen = (boxes: CheckBox[]) => boxes.slice(0, -1).map((box) => Number(box.isSelected()));

beforeEach(async () => {
  await startToolkit({ width: 1334, height: 750, dress: dressGame });
  DataLoader.init(new FakeStorage(), 'test');
  Object.assign(quarvel, { social: { maxAskedFriends: 10 }, user: { id: 'me' } });
  Object.assign(quarvel, { friends: new FriendsCache(), invitalbleFriends: new FriendsCache(true) });
  levels.friendSorter = { canUse: () => true } as never;
});

test('ten friends can be asked at once, and each again after a day', async () => {
  quarvel.friends.setData(friends);
  const asked = vi.fn((_ids: string[], confirm: () => void) => confirm());
  const first = await open(asked);
  const boxes = first.listBoxes();
  expect(listChosen(boxes)).toEqual([1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 0, 0]);
  boxes[10]!.onClick();
  expect(listChosen(boxes)).toEqual([0, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 0]);
  first.ask();
  await expect.poll(() => asked).toHaveBeenCalledWith([...'bcdefghijk'], expect.anything());

  const left = (await open(asked)).listBoxes();
  expect(listChosen(left)).toEqual([1, 1]);
  left.at(-1)!.onClick();
  expect(listChosen(left)).toEqual([0, 0]);
});

test('friends who arrive after the login appear in the open window, and turning the device keeps the choice', async () => {
  const asked = vi.fn();
  const { listBoxes, ask } = await open(asked);
  expect(listBoxes()).toEqual([]);
  quarvel.friends.setData(friends.slice(0, 3));
  expect(listChosen(listBoxes())).toEqual([1, 1, 1]);
  listBoxes()[0]!.onClick();
  director.setDesignSize(700, 1334);
  expect(listChosen(listBoxes())).toEqual([0, 1, 1]);
  expect(listBoxes().at(-1)!.isSelected()).toBe(true);
  ask();
  await expect.poll(() => asked).toHaveBeenCalledWith(['b', 'c'], expect.anything());
});
