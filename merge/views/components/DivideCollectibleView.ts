import type { DivideCollectible } from '../../model/components/DivideCollectible';
import { getGame } from '../../model/Game';

/** Animates collected soldiers as three to five icons. The amount counts once the last icon has landed. */
export function DivideCollectibleView(collectible: DivideCollectible): void {
  collectible.onCollection = (landed) => {
    const { unit } = collectible;
    const { value = 0 } = unit.getData();
    const flyAmount = Math.min(5, Math.floor(value / 50) + 3);
    getGame().onAddItemsAnimation('wands', value, unit, { withoutDelta: true, flyAmount }, landed);
    unit.onDestruction();
  };
}
