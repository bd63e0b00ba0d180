import { beforeAll, expect, test, vi } from 'vitest';
import { director, Label, type Node } from '../../../engine';
import { finger, play } from '../../../engine/testing/startEngine';
import { DialoguePanel } from '../../../framework/flow/dialogues/DialoguePanel';
import { DialoguePersonView } from '../../../framework/flow/dialogues/DialoguePersonView';
import { quarvel } from '../../../framework/quarvel';
import { startToolkit } from '../../../framework/ui/testing/startToolkit';
import { dressGame } from '../../styles/dressGame';
import { showStory } from './showStory';

const screens = { upright: [750, 1334], square: [1334, 1000], wide: [2000, 900], narrow: [320, 900] } as const;
const open = (screen: keyof typeof screens) => {
  const [width, height] = screens[screen];
  return startToolkit({ width, height, bundles: ['game', 'dialogues_minimal'], dress: dressGame });
};
const tap = () => {
  finger('down', 100, 900);
  finger('up', 100, 900);
  play(0.05);
};
const find = <T extends Node>(Kind: new (...args: never[]) => T): T[] => {
  const found: T[] = [];
  director.scene!.runForAllChildren((node) => {
    if (node instanceof Kind) found.push(node);
  });
  return found;
};
const shownText = () => find(DialoguePanel).flatMap((panel) => panel.children.filter((node) => node instanceof Label));

beforeAll(() => director.pause());

const long =
  'Rindfleischetikettierungsüberwachung! Dies ist mein Lieblingsort im ganzen Königreich, und ich kann es kaum ' +
  'erwarten, alle meine Münzen für diese köstlichen Früchte auszugeben, bevor der Drache davon erfährt.';
const arabic =
  'هذا هو مكاني المفضل في المملكة كلها! لا أستطيع الانتظار حتى أنفق كل عملاتي المعدنية على هذه المحاصيل اللذيذة، ' +
  'قبل أن يعرف التنين بذلك ويأتي إلينا من وراء الغيوم البعيدة.';

test.each(Object.keys(screens) as (keyof typeof screens)[])(
  'every line of a dialogue fits into its panel: %s',
  async (screen) => {
    await open(screen);
    for (const text of [long, arabic]) {
      const done = vi.fn();
      showStory([{ text, person: 'worker', person2: 'dwarf_right' }], done);
      play(0.5);
      tap();
      const [label] = shownText();
      const [panel] = find(DialoguePanel);
      const { x, y, width, height } = label!.getBoundingBox();
      expect([x, y, panel!.width - x - width, panel!.height - y - height].every((room) => room >= 30)).toBe(true);
      expect((label as Label).text).toBe(text);
      tap();
      play(1);
      expect(done).toHaveBeenCalledOnce();
    }
  },
);

test('turning the device continues the dialogue at the same line', async () => {
  await open('upright');
  const done = vi.fn();
  const lines = ['one', arabic].map((text) => ({ text, person: 'king', person2: 'elf_right' }));
  showStory(lines, done);
  play(0.5);
  tap();
  tap();
  director.setDesignSize(2000, 1334);
  play(0.1);
  const [panel, ...others] = find(DialoguePanel);
  expect([panel!.width, others.length, find(DialoguePersonView).length]).toEqual([1984, 0, 2]);
  expect(shownText().map((label) => (label as Label).text)).toEqual([arabic]);
  tap();
  play(1);
  expect([done.mock.calls.length, quarvel.windows.isActive()]).toEqual([1, false]);
});
