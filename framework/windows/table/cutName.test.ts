import { expect, test } from 'vitest';
import { cutName } from './cutName';

test('a long name ends after a whole word, and never with half an emoji', () => {
  expect(cutName('Anna Maria Smith', 12)).toBe('Anna Maria');
  expect(cutName('Annamariasmith', 12)).toBe('Annamariasmi');
  expect(cutName('Annamarasmi😂😂', 12)).toBe('Annamarasmi');
});
