import { expect, test } from 'vitest';
import { EventEmitter } from './EventEmitter';

test('an event reaches the listeners that were registered when it was triggered', () => {
  const emitter = new EventEmitter<{ event: [name: string] }>();
  // @ts-expect-error The name is misspelt.
  emitter.trigger('evnt', 'a');
  // @ts-expect-error The argument has the wrong type.
  emitter.trigger('event', 1);
  const heard: string[] = [];
  const first = emitter.on('event', (name) => {
    heard.push(`first ${name}`);
    first.clear();
    emitter.on('event', (other) => void heard.push(`late ${other}`));
  });
  emitter.on('event', (name) => void heard.push(`second ${name}`));
  emitter.trigger('event', 'a');
  emitter.trigger('event', 'b');
  expect(heard).toEqual(['first a', 'second a', 'second b', 'late b']);
});
