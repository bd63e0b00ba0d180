import type { DivideCollectible } from '../../model/components/DivideCollectible';
import { Game } from '../../model/Game';

/** Soldiers leave in three to five groups. They are counted when the last one has arrived. */
export function DivideCollectibleView(collectible: DivideCollectible): void {
  collectible.onCollection = (landed) => {
    const { unit } = collectible;
    const { value = 0 } = unit.getData();
    const flyAmount = Math.min(5, Math.floor(value / 50) + 3);
    Game.currentGame!.onAddItemsAnimation('wands', value, unit, { withoutDelta: true, flyAmount }, landed);
    unit.onDestruction();
  };
}
