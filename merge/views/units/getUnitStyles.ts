import { getDocument } from '../../../framework/resources/documents';
import { processVirtualJson } from '../../../framework/resources/virtualLinks';
import type { UnitKind } from '../../model/UnitRecord';

interface Anchor {
  anchorX: number;
  anchorY: number;
}
type UnitAnchors = Record<string, Record<string, Partial<Anchor>>>;

/** Returns the point of a unit's image that stands on the ground, as fractions of its width and height. */
export function getUnitStyles({ code, stage }: UnitKind): Anchor {
  const anchors = getDocument<UnitAnchors>(processVirtualJson('@game#json#unit_anchors_json'));
  const { anchorX = 0.5, anchorY = 0.5 } = anchors?.[code]?.[`stage${stage + 1}`] ?? {};
  return { anchorX, anchorY };
}
