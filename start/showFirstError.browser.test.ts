import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Messages } from '../framework/core/Messages';
import { quarvel } from '../framework/quarvel';
import { showFirstError } from './showFirstError';

const readNotes = () => [...document.querySelectorAll('pre')].map((note) => note.textContent);

beforeEach(() => {
  const errorHandler = { onError: vi.fn() };
  const bundleLoader = { isLoaded: (name: string) => name === 'main' };
  Object.assign(quarvel, { errorHandler, bundleLoader });
  vi.spyOn(console, 'error').mockReturnValue();
  Messages.setDictionary({ known: 'Known', moves: '%{amount} moves' });
  showFirstError();
});

afterEach(() => {
  for (const note of document.querySelectorAll('pre')) note.remove();
});

test('the page names the first missing text, and no later fault', () => {
  Messages.get('known');
  Messages.get('moves', { amount: 5 });
  expect(readNotes()).toEqual([]);
  Messages.get('messages:unknwon');
  quarvel.errorHandler.onError('later');
  expect(readNotes()).toEqual(['Text not found: unknwon']);
});

test('the page names a placeholder without a value', () => {
  Messages.get('moves', { amount: undefined });
  expect(readNotes()).toEqual(['Text moves: nothing fills in %{amount}']);
});

test.each([
  ['no frameId @main#frame#buton for bundle main "Error: stack', 'no frameId @main#frame#buton for bundle main'],
  [
    'Frame not found: @reef#frame#crab',
    'Frame not found: @reef#frame#crab\nThe bundle "reef" isn\'t loaded. Does the scene name it in BUNDLES?',
  ],
])('the page explains "%s"', (message, note) => {
  quarvel.errorHandler.onError(message);
  expect(readNotes()).toEqual([note]);
});
