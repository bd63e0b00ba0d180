import { expect, test, vi } from 'vitest';
import { director } from '../../../engine';
import { play } from '../../../engine/testing/startEngine';
import { quarvel } from '../../quarvel';
import { startToolkit } from '../../ui/testing/startToolkit';
import { TileModel } from '../tiles/TileModel';
import { ProductTile } from './ProductTile';
import { ShopWindow } from './ShopWindow';

class Card extends ProductTile {
  isSmall(): boolean {
    return false;
  }
}

/** A row of four products. The game recommends the last one. */
class Stall extends ShopWindow {
  protected override listTileModels(): TileModel[] {
    const models = Array.from({ length: 4 }, () => new TileModel({}));
    models.at(-1)!.isAppropriate = () => true;
    return models;
  }
  protected override createTile(tileModel: TileModel): ProductTile {
    return new Card(tileModel, { width: 400, height: 500 });
  }
  protected override createFooter() {
    return [];
  }
  protected override isUpright(): boolean {
    return false;
  }
  /** Returns the left and the right edge of the recommended product on the screen. */
  getRecommendedEdges(): number[] {
    const tile = this.tiles.at(-1)!;
    return [0, tile.width].map((x) => tile.convertToWorldSpace({ x, y: 0 }).x);
  }
}

test('the recommended product is in sight after the shop opens and after the screen is turned', async () => {
  director.pause();
  await startToolkit({ width: 1334, height: 750, bundles: ['tile_shop'] });
  Object.assign(quarvel, { eventLogger: { logEvent: vi.fn() } });
  const stall = quarvel.windows.open(Stall, { tab: 1, showAll: true });
  for (const width of [1400, 700]) {
    director.setDesignSize(width, 1334);
    play(2);
    const [left, right] = stall.getRecommendedEdges();
    expect([left! > 0, right! < width], `${left} to ${right} of ${width}`).toEqual([true, true]);
  }
});
