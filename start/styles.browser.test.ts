import { expect, test, vi } from 'vitest';
import { updateSizes } from '../framework/core/styles/updateSizes';
import { quarvel } from '../framework/quarvel';
import './onStart';

test('no style of the game loses a fraction that it needs', () => {
  const warnings = vi.spyOn(console, 'warn').mockReturnValue();
  quarvel.config = { ...quarvel.config, debugMode: true };
  updateSizes(1);
  expect(warnings.mock.calls.flat()).toEqual([]);
});
