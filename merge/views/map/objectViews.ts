import { type Node, Sprite } from '../../../engine';
import { noop } from '../../../framework/core/noop';
import type { Highlight } from '../../model/Highlight';
import type { Unit } from '../../model/Unit';
import type { FogTile } from '../../progression/fog/FogTile';
import { PlainUnitView } from './PlainUnitView';

/** Which picture each kind of thing gets on the map. */
export const objectViews = {
  unit: (unit: Unit): Node => new PlainUnitView(unit),
  highlight: (highlight: Highlight): Node => {
    const marker = new Sprite('@merge#frame#stand_ground');
    highlight.onRemove = () => marker.removeFromParent();
    return marker;
  },
  fogTile: (tile: FogTile): Node => {
    const cloud = new Sprite('@fog#frame#fog_png');
    tile.onOpen = () => cloud.removeFromParent();
    return cloud;
  },
  /** A tap beside the info panel closes it. */
  closeInfo: noop as () => void,
};
