/*
 * Follows one particle through its whole life. The first step emits 10 · 0.1 = 1 particle and ends
 * the emission; afterwards the source moves away while the particle flies on.
 */
import { expect, test } from 'vitest';
import { director, ParticleSystem, textures } from '..';
import { add, colorAt, startEngine } from '../testing/startEngine';

test('particles keep their place when their source moves, and the system is removed after the last one', async () => {
  const scene = await startEngine();
  const canvas = new OffscreenCanvas(8, 8);
  const context = canvas.getContext('2d')!;
  context.fillStyle = '#fff';
  context.fillRect(0, 0, 8, 8);
  // The texture must be registered first, because the constructor looks it up. White pixels show
  // the particle's tint unchanged.
  textures.add('spark.png', canvas.transferToImageBitmap());

  const system = new ParticleSystem({
    textureFileName: 'spark.png',
    duration: 0.1,
    emissionRate: 10,
    maxParticles: 5,
    life: { base: 1 },
    angle: { base: 90 },
    speed: { base: 100 },
    startSize: { base: 30 },
    startColor: { r: 1, g: 0, b: 0, a: 1 },
    positionType: 'relative',
  });
  system.autoRemoveWhenEmpty = true;
  add(scene, system, 100, 100);
  director.step(0.1);
  expect(colorAt(100, 100)).toBe('ff0000');
  system.setPosition(300, 100);
  director.step(0.5);
  // Half a second at 100 units per second lifts the particle by 50, above the old place of its
  // source.
  expect(colorAt(100, 150)).toBe('ff0000');
  expect(colorAt(300, 150)).toBe('000000');
  director.step(0.6);
  director.step(0.1);
  // The age of 0.5 + 0.6 = 1.1 seconds exceeds the life of 1.
  expect(system.parent).toBeUndefined();
});
