import { delay, fadeTo, sequence } from '../../../engine';
import type { Cell } from '../../model/Cell';
import { LAYER_GROUND } from '../../model/mapLayers';
import { getMapView } from '../map/getMapView';
import { Map2dDecoratorView } from '../map/Map2dDecoratorView';

/**
 * Fades the decorations of a cell. On fogged land they are as faint as the units there, so that players don't take the
 * land for their own.
 */
export function veilOrnaments({ x, y }: Cell, opacity: number, wait = 0): void {
  for (const node of getMapView().getCell(LAYER_GROUND, x, y)?.children ?? [])
    if (node instanceof Map2dDecoratorView) node.runAction(sequence(delay(wait), fadeTo(0.2, opacity)));
}
