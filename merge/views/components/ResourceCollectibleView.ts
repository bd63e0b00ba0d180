/*
 * Installs the callback that runs when building material is collected. The unit view jumps to the
 * middle of its target castle on the map's animation layer and removes itself on landing, while
 * the map is told to center on the castle.
 */
import { jumpAnimation } from '../../../framework/ui/effects/jumpAnimation';
import { MultiCell } from '../../model/components/MultiCell';
import type { ResourceCollectible } from '../../model/components/ResourceCollectible';
import { getGame } from '../../model/Game';
import { getMapView } from '../map/getMapView';
import { isoToScreen } from '../map/isoToScreen';
import { mapStyle } from '../map/mapStyle';
import type { UnitView } from '../units/UnitView';
import { unitViewStyle } from '../units/unitViewStyle';

/** Animates building material jumping to its castle, and scrolls there. */
export function ResourceCollectibleView(collectible: ResourceCollectible, unitView: UnitView): void {
  collectible.onCollection = () => {
    const { unit } = collectible;
    const game = getGame();
    const castle = game.getTargetCastle(unit);
    // Without a target castle there is no jump, and the view isn't removed here.
    if (!castle) return;
    // Only the difference in cells is converted, which gives a path relative to the unit: from (2,
    // 3) to (5, 3) that is (3, 0).
    const way = isoToScreen({ x: castle.x - unit.x, y: castle.y - unit.y });
    const center = castle.findComponent(MultiCell)?.getCenter(mapStyle.cell) ?? { x: 0, y: 0 };
    game.map.onCenterTo(castle.x, castle.y);
    jumpAnimation(
      unitView,
      { x: way.x + center.x, y: way.y + center.y },
      {
        parent: getMapView().animations,
        h: unitViewStyle.spawnHeight,
        time: 0.5,
        callback: () => unitView.removeFromParent(),
      },
    );
  };
}
