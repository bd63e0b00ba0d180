/*
 * Builds a scene whose layers force new draw calls for different reasons, then checks the node,
 * reason and vertex count of each recorded call.
 */
import { expect, test } from 'vitest';
import { Clip, ColorLayer, type Node, setEffect } from '..';
import { add, startEngine } from '../testing/startEngine';
import { recordDrawCalls } from './recordDrawCalls';

test('each draw call names its first node and what separates it from the previous call', async () => {
  const scene = await startEngine();
  const layer = (name: string, parent: Node = scene) =>
    Object.assign(add(parent, new ColorLayer(0xff0000, 10, 10)), { name });
  // The first two layers share one call, with 6 vertices each, hence 12.
  layer('first');
  layer('second');
  layer('glowing').ownView!.blendMode = 'add';
  layer('clipped', Object.assign(add(scene, new Clip(50, 50)), { name: 'clip' }));
  layer('after the clip');
  // A filter costs two calls: the layer itself after the filter step, then the result drawn by the
  // filter.
  setEffect(layer('gray'), 'grayscaleSprite');
  expect(recordDrawCalls().map(({ node, reason, vertices }) => [node.name, reason, vertices])).toEqual([
    ['first', { after: 'start' }, 12],
    ['glowing', { blendMode: 'add' }, 6],
    ['clip', { after: 'stencilMask' }, 6],
    ['clipped', { after: 'stencilMask' }, 6],
    ['clip', { after: 'stencilMask' }, 6],
    ['after the clip', { after: 'stencilMask' }, 6],
    ['gray', { after: 'filter' }, 6],
    ['gray', { by: 'filter' }, 6],
  ]);
});
