import { expect, test, vi } from 'vitest';
import { director, engineHooks, Node } from '../../../engine';
import { play } from '../../../engine/testing/startEngine';
import { quarvel } from '../../../framework/quarvel';
import { startToolkit } from '../../../framework/ui/testing/startToolkit';
import type { UnitsShop } from '../../economy/market/UnitsShop';
import { Game } from '../../model/Game';
import { dressGame } from '../../styles/dressGame';
import { UnitsShopCart } from './UnitsShopCart';

test('the cart keeps its textures after the window has closed, and is empty after the delivery', async () => {
  director.pause();
  await startToolkit({ width: 1334, height: 750, bundles: ['game', 'tile_shop'], dress: dressGame });
  const report = vi.spyOn(engineHooks, 'report');
  const animations = new Node();
  director.scene!.addChild(animations);
  Game.currentGame = { counter: { setTimeout: vi.fn() }, map: { getView: () => ({ animations }) } } as never;
  const cart = new UnitsShopCart({ getCartAmount: () => 0, processCartUnits: vi.fn() } as unknown as UnitsShop);
  director.scene!.addChild(cart);
  cart.processItems(() => {});
  quarvel.bundleLoader.deleteBundle('tile_shop');
  quarvel.bundleLoader.clearUnusedResources();

  const sides = cart.children.length;
  cart.incAmount(new Node());
  expect([cart.children.length - sides, report.mock.calls]).toEqual([2, []]);
  play(0.9);
  cart.incAmount(new Node());
  expect(cart.children.length).toBe(sides);
  play(1);
  expect([animations.children, quarvel.bundleLoader.isLoaded('tile_shop')]).toEqual([[], false]);
});
