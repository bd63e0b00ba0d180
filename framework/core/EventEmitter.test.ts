import { expect, test } from 'vitest';
import { EventEmitter } from './EventEmitter';

test('an event reaches the listeners that were registered when it was triggered', () => {
  const emitter = new EventEmitter();
  const heard: string[] = [];
  const first = emitter.on('event', (name: string) => {
    heard.push(`first ${name}`);
    first.clear();
    emitter.on('event', (other: string) => void heard.push(`late ${other}`));
  });
  emitter.on('event', (name: string) => void heard.push(`second ${name}`));
  emitter.trigger('event', 'a');
  emitter.trigger('event', 'b');
  expect(heard).toEqual(['first a', 'second a', 'second b', 'late b']);
});
