import { expect, test, vi } from 'vitest';
import { FONTS } from '../framework/core/styles/FONTS';
import { updateSizes } from '../framework/core/styles/updateSizes';
import { quarvel } from '../framework/quarvel';
import { dressGame } from '../merge/styles/dressGame';
import '../merge/views/mergeGame';
import './onStart';

// Loads the views that are imported on demand, so that their styles are checked too.
import.meta.glob('../{framework,merge}/**/*{Window,Scene,Component,Button}.ts', { eager: true });
const sources = import.meta.glob<string>(['../{framework,merge}/**/*.ts', '!**/*.test.ts'], {
  eager: true,
  query: '?raw',
  import: 'default',
});

test('scaling the styles rounds away no fraction that matters', () => {
  const warnings = vi.spyOn(console, 'warn').mockReturnValue();
  quarvel.config = { ...quarvel.config, debugMode: true };
  updateSizes(1);
  expect(warnings.mock.calls.flat()).toEqual([]);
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
