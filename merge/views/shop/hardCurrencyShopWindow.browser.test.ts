/*
 * Opens the real ruby shop with a stubbed payment service and drives it with simulated touches.
 * The extra pack is found by its item id among the window's children, then swiped and tapped, and
 * the keys passed to `buy` are compared at the end.
 */
import { expect, test, vi } from 'vitest';
import { director, type Node } from '../../../engine';
import { finger, play } from '../../../engine/testing/startEngine';
import { quarvel } from '../../../framework/quarvel';
import { createCatalogue } from '../../../framework/store/catalogue/createCatalogue';
import { type MoneyProduct, MoneyProducts } from '../../../framework/store/MoneyProducts';
import { ProductTile } from '../../../framework/store/views/ProductTile';
import { TileButton } from '../../../framework/store/views/TileButton';
import { startToolkit } from '../../../framework/ui/testing/startToolkit';
import { dressGame } from '../../styles/dressGame';
import { HardCurrencyShopWindow } from './HardCurrencyShopWindow';

test('a pack with several rewards has a tile of its own, which sells it to a tap, not to a swipe', async () => {
  director.pause();
  await startToolkit({ width: 1334, height: 750, bundles: ['game', 'tile_shop', 'reward_icons'], dress: dressGame });
  const catalogue = createCatalogue({ type: 'merge', name: 'hollowmere', source: 'web_vk' });
  // Copies an existing product, so that only the title and the two rewards differ.
  const pack = { ...catalogue.gold500!, title: 'A pack', reward: { gold: 500, energy: 30 } };
  Object.assign(MoneyProducts, catalogue, { sweetPack: pack });
  const sold: string[] = [];
  Object.assign(quarvel, {
    eventLogger: { logEvent: vi.fn() },
    eventManager: { isActive: () => false },
    flags: { nopayments: false },
    payments: {
      getPrice: ({ price }: MoneyProduct) => `$ ${price}`,
      // Records the key instead of paying, so `sold` also shows how often a purchase was asked
      // for.
      buy: ({ key }: MoneyProduct) => void sold.push(key),
    },
    paymentsHistory: { classify: () => 0 },
  });
  const window = quarvel.windows.open(HardCurrencyShopWindow);
  play(2);
  // Both ends lie inside the node, at a quarter and three quarters of its width, so only the
  // movement tells this touch from a tap.
  const swipe = (node: Node) => {
    const start = node.convertToWorldSpace({ x: node.width / 4, y: node.height / 2 });
    const end = node.convertToWorldSpace({ x: (node.width * 3) / 4, y: node.height / 2 });
    finger('down', start.x, start.y);
    finger('move', end.x, end.y);
    finger('up', end.x, end.y);
  };
  window.runForAllChildren((tile) => {
    if (!(tile instanceof ProductTile) || tile.tileModel.getItemId() !== 'sweetPack') return;
    swipe(tile);
    tile.runForAllChildren((button) => {
      if (!(button instanceof TileButton)) return;
      swipe(button);
      expect(sold).toEqual([]);
      // The centre is given in the parent's coordinates, so the parent has to convert it.
      const { x, y } = button.parent!.convertToWorldSpace(button.getCenterPos());
      finger('down', x, y);
      finger('up', x, y);
    });
  });
  // Also fails when no tile or button was found, because `sold` would then still be empty.
  expect([window.visible, sold]).toEqual([true, ['sweetPack']]);
});
