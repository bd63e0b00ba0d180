import { expect, test } from 'vitest';
import { makeServices } from '../data/testing/makeServices';
import { Chest } from './Chest';

test('a chest keeps its state after a restart', () => {
  makeServices();
  const restart = () => {
    const chest = new Chest({ storage: 'chest' });
    chest.load();
    return chest;
  };
  restart().open();
  expect(restart().isLocked()).toBe(true);
  restart().unlock();
  expect(restart().isLocked()).toBe(false);
});
