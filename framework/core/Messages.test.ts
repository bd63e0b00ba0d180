import { beforeAll, expect, test, vi } from 'vitest';
import { quarvel } from '../quarvel';
import { createConfig } from './config/createConfig';
import { Messages } from './Messages';

beforeAll(() => {
  vi.spyOn(console, 'log').mockReturnValue();
  const config = createConfig({ projectName: 'hollowmere', version: '1', source: 'vestora' });
  Object.assign(quarvel, {
    config,
    settings: { language: 'de', getAvailableLanguages: () => config.languages },
    social: { getCode: () => 'web_ok' },
  });
  Messages.setDictionary({
    greeting: '%{name}, %{name} and %{name}: play on %{facebook}!',
    variants: ['Hi %{name}', 'Hello %{name}'],
    ok: 'Odnoklassniki',
    hero: 'Dwarf',
  });
});

test('all placeholders of a text are filled in, and records are translated', () => {
  const parameters = { name: 'messages:hero' };
  expect(Messages.get('messages:greeting', parameters)).toBe('Dwarf, Dwarf and Dwarf: play on Odnoklassniki!');
  expect(Messages.get('variants', { name: 'Ann' })).toEqual(['Hi Ann', 'Hello Ann']);
  expect(Messages.get('variants', { name: 'Bob' })).toEqual(['Hi Bob', 'Hello Bob']);
  expect(Messages.get('unknown')).toBe('');
  const product = { title: 'messages:hero', price: 5, texts: [{ en: 'a', de: 'b' }, { en: 'only' }] };
  expect(Messages.getLocalized(product)).toEqual({ title: 'Dwarf', price: 5, texts: ['b', 'only'] });
});
