import { expect, test } from 'vitest';
import { OverridesContainer } from './OverridesContainer';

test('a field that was overridden twice gets its original value back', () => {
  const target: { size?: number; color?: string } = { size: 1 };
  const overrides = new OverridesContainer();
  overrides.override(target, 'size', 2);
  overrides.override(target, 'size', 3);
  overrides.override(target, 'color', 'red');
  overrides.unoverride();
  expect(target).toEqual({ size: 1 });
  expect('color' in target).toBe(false);
});
