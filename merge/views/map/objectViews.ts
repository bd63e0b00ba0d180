import type { Node } from '../../../engine';
import type { Highlight } from '../../model/Highlight';
import type { Unit } from '../../model/Unit';
import type { FogTile } from '../../progression/fog/FogTile';
import { FogTileView } from '../fog/FogTileView';
import { HighlightView } from '../units/HighlightView';
import { InfoView } from '../units/InfoView';
import { UnitView } from '../units/UnitView';

/** Creates the view of each kind of map object. */
export const objectViews = {
  unit: (unit: Unit): Node => new UnitView(unit),
  highlight: (highlight: Highlight): Node => new HighlightView(highlight),
  fogTile: (tile: FogTile): Node => new FogTileView(tile),
  /** Called for taps beside the info panel. */
  closeInfo: (): void => InfoView.CloseByTap(),
};
