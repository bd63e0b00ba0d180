import { beforeEach, expect, test, vi } from 'vitest';
import { appVisibility } from '../../core/platform/appVisibility';
import { quarvel } from '../../quarvel';
import { Dialogue, type DialogueOptions, type DialogueStage } from './Dialogue';
import type { Person } from './dialogueStyle';

vi.useFakeTimers();

const debugMessage = vi.fn();
let loaded = true;
let log: string[];

beforeEach(() => {
  loaded = true;
  log = [];
  Object.assign(quarvel, { metha: { isFocused: () => true, debugMessage }, bundleLoader: { isLoaded: () => loaded } });
});

const name = (json: string) => ({ json }) as Person['styles'];
const king: Person = { position: 'left', styles: name('king') };
const elf: Person = { position: 'right', styles: name('elf') };
const lines: DialogueStage[] = [
  { text: 'one', person: king, person2: elf },
  { text: 'two', person: elf, person2: king },
  { text: 'three', person: false },
];

/** Simulates the view: `typed` reports that the text is complete. */
function start(data: DialogueStage | DialogueStage[], options: DialogueOptions = {}) {
  const dialogue = new Dialogue(data, options);
  let typed = () => {};
  dialogue.on('changeText', (text, _speaker, onTyped) => {
    log.push(text);
    typed = onTyped;
  });
  const logPerson = (what: string) => (person: Person & { active: boolean }) =>
    log.push(`${what} ${person.styles?.json ?? 'somebody'}${person.active ? '!' : ''}`);
  dialogue.on('showPerson', logPerson('show'));
  dialogue.on('updatePerson', logPerson('update'));
  dialogue.on('hidePerson', (position) => log.push(`hide ${position}`));
  dialogue.on('beforeClose', () => dialogue.finishClose());
  dialogue.on('afterClose', () => log.push('closed'));
  dialogue.run();
  return { dialogue, typed: () => typed() };
}

test('emits which persons come, speak and leave', () => {
  const { dialogue } = start(lines);
  expect(log).toEqual(['show king!', 'show elf', 'one']);
  log = [];
  dialogue.buttonClicked();
  expect(log).toEqual(['update king', 'update elf!', 'two']);
  log = [];
  dialogue.buttonClicked();
  expect(log).toEqual(['hide left', 'hide right', 'three']);
});

test('a tap completes the text, the next one continues, and only the caller closes it after the last stage', () => {
  const { dialogue, typed } = start(lines);
  dialogue.screenClicked();
  typed();
  expect([dialogue.stage, dialogue.typing]).toEqual([0, false]);
  for (let tap = 0; tap < 9; tap++) dialogue.screenClicked();
  expect([dialogue.stage, dialogue.typing, log.at(-1)]).toEqual([2, false, 'three']);
  const done = vi.fn();
  dialogue.close(done);
  dialogue.close(done);
  expect(done).toHaveBeenCalledOnce();
  expect(log.at(-1)).toBe('closed');
});

test('continues after some seconds, waits while the page is hidden, and closes at the end', () => {
  const { typed } = start(lines.slice(0, 2), { autoScroll: 3, autoClose: true });
  vi.advanceTimersByTime(20_000);
  expect(log).not.toContain('two');
  typed();
  vi.advanceTimersByTime(2000);
  appVisibility.setHidden(true);
  vi.advanceTimersByTime(60_000);
  appVisibility.setHidden(false);
  expect(log).not.toContain('two');
  vi.advanceTimersByTime(2000);
  expect(log).toContain('two');
  typed();
  vi.advanceTimersByTime(4000);
  expect(log.at(-1)).toBe('closed');
});

test('starts when its view is ready, with a default speaker', () => {
  loaded = false;
  const { dialogue } = start({ text: 'alone' });
  dialogue.screenClicked();
  expect(log).toEqual([]);
  dialogue.onBundlesLoaded();
  dialogue.onBundlesLoaded();
  expect(log).toEqual(['show somebody!', 'alone']);
});

test('repeatStage sends the current stage to a recreated view', () => {
  const { dialogue } = start(lines);
  dialogue.buttonClicked();
  dialogue.screenClicked();
  log = [];
  dialogue.repeatStage();
  expect(log).toEqual(['show king', 'show elf!', 'two']);
  dialogue.screenClicked();
  expect(log.at(-1)).toBe('three');
});
