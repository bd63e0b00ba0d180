import { expect, test } from 'vitest';
import { Messages } from '../core/Messages';
import { makeServices } from '../data/testing/makeServices';
import { quarvel } from '../quarvel';
import { createCatalogue } from './catalogue/createCatalogue';
import { describeProduct } from './describeProduct';

test.each([
  ['merge', 'en', '2,100'],
  ['match3', 'de', '3.800'],
] as const)('the payment dialog of a %s game names the gold that it pays', (type, language, gold) => {
  makeServices();
  quarvel.settings.language = language;
  Messages.setDictionary({ 'Shop.Gold3800.Description': 'Heap - %{gold}!' });
  const { gold3800 } = createCatalogue({ type, name: 'hollowmere', source: 'ok' });
  expect(describeProduct({ ...gold3800!, key: 'gold3800' })).toBe(`Heap - ${gold}!`);
});
