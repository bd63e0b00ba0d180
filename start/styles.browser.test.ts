import { expect, test, vi } from 'vitest';
import { FONTS } from '../framework/core/styles/FONTS';
import { styles } from '../framework/core/styles/styles';
import { updateSizes } from '../framework/core/styles/updateSizes';
import { quarvel } from '../framework/quarvel';
import { dressGame } from '../merge/styles/dressGame';
import { tables } from '../merge/styles/tables';
import '../merge/views/mergeGame';
import './onStart';

// Loads the views that are imported on demand, so that their styles are checked too.
import.meta.glob('../{framework,merge}/**/*{Window,Scene,Component,Button}.ts', { eager: true });
const sources = import.meta.glob<string>(['../{framework,merge}/**/*.ts', '!**/*.test.ts'], {
  eager: true,
  query: '?raw',
  import: 'default',
});

/** Optional styles, without a value in the framework's tables. Decorations are named by the game. */
const optional = /^(Decorators\.|SceneDecors\.|Window\.bgOffset|DialogueView\.font)/;

test('scaling the styles rounds away no fraction that matters', () => {
  const warnings = vi.spyOn(console, 'warn').mockReturnValue();
  quarvel.config = { ...quarvel.config, debugMode: true };
  updateSizes(1);
  expect(warnings.mock.calls.flat()).toEqual([]);
});

test('the game changes only styles that exist', () => {
  const unknown = Object.entries(tables).flatMap(([name, changes]) =>
    Object.keys(changes)
      .filter((key) => !(key in (styles[name] ?? {})))
      .map((key) => `${name}.${key}`),
  );
  expect(unknown.filter((key) => !optional.test(key))).toEqual([]);
});

test('every font that a view names exists', () => {
  dressGame();
  // A game may leave out fonts for which the view names a fallback.
  const names = Object.values(sources).flatMap((source) =>
    [...source.matchAll(/\bFONTS\.(\w+)\b(?!\s*(?:\?\?|\)\s*\|\|))/g)].map(([, name]) => name!),
  );
  expect(names.length).toBeGreaterThan(50);
  expect(names.filter((name) => !FONTS[name])).toEqual([]);
});
