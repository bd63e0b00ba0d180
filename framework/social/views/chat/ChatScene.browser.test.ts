import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { director, type Node } from '../../../../engine';
import { EventEmitter } from '../../../core/EventEmitter';
import { noop } from '../../../core/noop';
import { Resolution } from '../../../core/Resolution';
import { quarvel } from '../../../quarvel';
import { startToolkit } from '../../../ui/testing/startToolkit';
import type { LabelTTF } from '../../../ui/text/LabelTTF';
import type { ChatMessage } from '../../ChatMessage';
import type { ServerChat } from '../../ServerChat';
import { ChatScene } from './ChatScene';

const upright = { width: 390, height: 844 };
const onItsSide = { width: 844, height: 390 };
const postMessage = vi.fn();
const askToTurn = vi.fn();

function openChat(length: number): void {
  const messages = Array.from(
    { length },
    (_, index): ChatMessage => ({ id: index, type: 'chat', text: `Answer ${index + 1}`, isResponse: true }),
  );
  const chat = Object.assign(new EventEmitter(), { messages, postMessage, hasUnread: () => false, load: noop });
  const scene = new ChatScene(chat as unknown as ServerChat);
  scene.build();
  director.runScene(scene);
  director.step(0.1);
}

async function resize({ width, height }: { width: number; height: number }): Promise<void> {
  await page.viewport(width, height);
  await expect.poll(() => innerWidth === width && innerHeight === height).toBe(true);
  director.step(0.1);
}

/** Returns the upper and lower end of a text, in pixels of the page. */
function findText(text: string): { top: number; bottom: number } {
  let found: Node | undefined;
  director.scene!.runForAllChildren((node) => {
    if ((node as Partial<LabelTTF>).getString?.() === text) found = node;
  });
  const { height } = director.size;
  const [top, bottom] = [found!.height, 0].map((y) => height - found!.convertToWorldSpace({ x: 0, y }).y);
  const scale = director.canvas!.clientHeight / height;
  return { top: top! * scale, bottom: bottom! * scale };
}

const field = () => document.querySelector('input')!;

beforeAll(async () => {
  director.pause();
  await startToolkit(upright);
  Resolution.onWrongOrientation = askToTurn;
  Resolution.setupResolution(director.canvas!);
});
beforeEach(async () => {
  await startToolkit({ ...upright, bundles: ['chat'] });
  Object.assign(quarvel, { placements: { runWhenFreeFocus: noop } });
  Object.assign(quarvel.config, { orientation: undefined });
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue('iPhone');
});
afterEach(() => vi.restoreAllMocks());

test.each([
  { name: 'an upright phone', screen: upright, typing: { width: 390, height: 500 } },
  { name: 'a small phone', screen: { width: 360, height: 640 }, typing: { width: 360, height: 350 } },
  { name: 'a phone on its side', screen: onItsSide, typing: { width: 844, height: 190 }, orientation: 'horizontal' },
])('on $name, the field and the last answer stay in view above the keyboard', async (phone) => {
  Object.assign(quarvel.config, { orientation: phone.orientation });
  for (const length of [2, 30]) {
    await resize(phone.screen);
    openChat(length);
    askToTurn.mockClear();
    const { fontSize } = field().style;
    await userEvent.type(field(), 'My troll');
    await resize(phone.typing);
    await userEvent.keyboard(' sleeps');
    const { top, bottom } = field().getBoundingClientRect();
    const answer = findText(`Answer ${length}`);
    expect(answer.top).toBeGreaterThan(findText('Quarvel Support').bottom);
    expect(answer.bottom).toBeLessThan(top);
    expect(bottom).toBeLessThan(phone.typing.height);
    expect(field().style.fontSize).toBe(fontSize);
    await userEvent.keyboard('{Enter}');
    expect(postMessage).toHaveBeenLastCalledWith('My troll sleeps');
    expect(askToTurn).not.toHaveBeenCalledWith(true);
    field().blur();
  }
});

test('a message survives turning the phone while its keyboard is open', async () => {
  await resize(upright);
  openChat(2);
  await userEvent.type(field(), 'My troll');
  await resize({ width: 390, height: 500 });
  const { fontSize } = field().style;
  await resize({ width: 844, height: 190 });
  expect(askToTurn).toHaveBeenLastCalledWith(true);
  await resize({ width: 390, height: 350 });
  expect(askToTurn).toHaveBeenLastCalledWith(false);
  await userEvent.keyboard(' sleeps{Enter}');
  expect(postMessage).toHaveBeenLastCalledWith('My troll sleeps');
  expect(field().style.fontSize).toBe(fontSize);
});
