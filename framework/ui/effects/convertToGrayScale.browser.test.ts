import { expect, test, vi } from 'vitest';
import { ColorLayer, engineHooks } from '../../../engine';
import { fragments } from '../../../engine/effects/fragments';
import { startEngine } from '../../../engine/testing/startEngine';
import { convertToGrayScale } from './convertToGrayScale';

test('a locked thing is transparent when the device refuses the shader for grey', async () => {
  const report = vi.spyOn(engineHooks, 'report').mockReturnValue();
  fragments.grayscaleSprite = 'void main() { unknown; }';
  await startEngine();
  const node = new ColorLayer();
  convertToGrayScale(node);
  expect(node.opacity).toBe(150);
  convertToGrayScale(node, { restore: true });
  expect(node.opacity).toBe(255);
  expect(report).toHaveBeenCalledOnce();
});
