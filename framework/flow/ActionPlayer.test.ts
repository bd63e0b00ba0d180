import { expect, test } from 'vitest';
import { ActionPlayer } from './ActionPlayer';

test('plays its steps in order, and none after stop', () => {
  const played: string[] = [];
  const step = (name: string) => (next: () => void) => {
    played.push(name);
    next();
  };
  new ActionPlayer([step('a'), [step('b'), undefined], step('c')]).play(step('end'));
  expect(played).toEqual(['a', 'b', 'c', 'end']);

  const player = new ActionPlayer(step('d'));
  player.add((next) => {
    player.stop();
    next();
  });
  player.play(step('never'));
  expect(played.at(-1)).toBe('d');
});
