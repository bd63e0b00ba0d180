import { Spine } from '../../../framework/ui/spine/Spine';
import type { Cell } from '../../model/Cell';
import { LAYER_UNITS } from '../../model/mapLayers';
import type { Map2dView } from './Map2dView';
import { mapStyle } from './mapStyle';

/** Plays the bonus animation over the middle of the merged units. A merge of five units yields one more. */
export function playMergeBonus(view: Map2dView, cells: readonly Cell[]): void {
  const places = cells.flatMap(({ x, y }) => view.getCell(LAYER_UNITS, x, y)?.getPosition() ?? []);
  if (places.length === 0) return;
  const middle = (axis: 'x' | 'y') => places.reduce((sum, place) => sum + place[axis], 0) / places.length;
  const shine = new Spine('@merge#json#bonus_shining_json');
  shine.setAnchorPoint(0.5, 0.5);
  shine.setPosition(middle('x') + mapStyle.mergeBonus.x, middle('y') + mapStyle.mergeBonus.y);
  view.animations.addChild(shine);
  shine.setAnimation(0, 'animation', false);
  shine.setCompleteListenerRemove();
}
