import { expect, test, vi } from 'vitest';
import type { Node } from '../../../../engine';
import { dressGame } from '../../../../merge/styles/dressGame';
import { DataLoader } from '../../../data/DataLoader';
import { FakeStorage } from '../../../data/testing/FakeStorage';
import { levels } from '../../../levelsNamespace';
import { quarvel } from '../../../quarvel';
import { Button } from '../../../ui/buttons/Button';
import { CheckBox } from '../../../ui/buttons/CheckBox';
import { startToolkit } from '../../../ui/testing/startToolkit';
import { SelectFriendWindow } from './SelectFriendWindow';

const friends = [...'abcdefghijkl'].map((id) => ({ id, name: `Friend ${id}` }));

/** Opens the window. Returns the check boxes, that for all friends last, and a function that presses "Ask". */
async function open(onSend: (ids: string[], confirm: () => void) => void) {
  quarvel.windows.register('SelectFriendWindow', SelectFriendWindow);
  const window = quarvel.windows.open('SelectFriendWindow', 'askLives', onSend) as SelectFriendWindow;
  await expect.poll(() => window.initializedSuccess).toBe(true);
  const boxes: CheckBox[] = [];
  const buttons: Button[] = [];
  window.runForAllChildren((node: Node) => {
    if (node instanceof CheckBox) boxes.push(node);
    if (node instanceof Button && node.settings.text === 'messages:Ask') buttons.push(node);
  });
  return { boxes, ask: () => buttons[0]!.settings.onClicked!() };
}
const listChosen = (boxes: CheckBox[]) => boxes.slice(0, -1).map((box) => Number(box.isSelected()));

test('ten friends can be asked at once, and each again after a day', async () => {
  await startToolkit({ width: 1334, height: 750, dress: dressGame });
  DataLoader.init(new FakeStorage(), 'test');
  const list = { listFriends: () => friends };
  Object.assign(quarvel, { friends: list, invitalbleFriends: { listFriends: () => [] } });
  Object.assign(quarvel, { social: { maxAskedFriends: 10 }, user: { id: 'me' } });
  levels.friendSorter = { canUse: () => true } as never;
  const asked = vi.fn((_ids: string[], confirm: () => void) => confirm());
  const first = await open(asked);
  expect(listChosen(first.boxes)).toEqual([1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 0, 0]);
  first.boxes[10]!.onClick();
  expect(listChosen(first.boxes)).toEqual([0, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 0]);
  first.ask();
  await expect.poll(() => asked).toHaveBeenCalledWith([...'bcdefghijk'], expect.anything());

  const second = await open(asked);
  expect(listChosen(second.boxes)).toEqual([1, 1]);
  second.boxes.at(-1)!.onClick();
  expect(listChosen(second.boxes)).toEqual([0, 0]);
});
