import { expect, test } from 'vitest';
import { parseOffer } from './parseOffer';

test.each([
  ['x2@100', { added: 7, label: 'x2', price: 100, isMultiplier: true }],
  ['x3@300', { added: 14, label: 'x3', price: 300, isMultiplier: true }],
  ['+10[=]', { added: 10, label: '+10', price: undefined, isMultiplier: false }],
])('the offer %s enlarges a reward of 7', (text, { added, ...facts }) => {
  const { calcAmount, ...offer } = parseOffer(text);
  expect(offer).toEqual(facts);
  expect(calcAmount(7)).toBe(added);
});
