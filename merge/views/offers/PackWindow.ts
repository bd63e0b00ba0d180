import { type ByMode, forMode, type Placement } from '../../../engine';
import { PackWindow as StarterPackWindow } from '../../../framework/ads/windows/PackWindow';
import { styleTable } from '../../../framework/core/styles/styles';
import { WindowPerson } from '../WindowPerson';

const center = (dx: number) => ({ align: 'center' as const, dx });
const bottom = (dy: number) => ({ align: 'bottom' as const, dy });

export const packKingStyle = styleTable('PackKing', {
  place: [
    { x: center(0), y: bottom(-84), scale: 0.72 },
    { x: center(-620), y: bottom(-40), scale: 1.3 },
    { x: center(-760), y: bottom(-40), scale: 1.6 },
  ] as ByMode<Placement & { scale: number }>,
  /** The offer makes room for the king below it. */
  rises: [100, 0, 0] as ByMode<number>,
});

/** The window of the starter packs, with the king beside it. */
export class PackWindow extends StarterPackWindow {
  protected override onWindowLoaded(): void {
    super.onWindowLoaded();
    const king = new WindowPerson(packKingStyle.place);
    king.changeHero('king', 'dialogue_smile');
    this.addChild(king, 1);
  }

  protected override getRise(): number {
    return forMode(packKingStyle.rises);
  }
}
