import { unitViewStyle } from '../../merge/views/units/unitViewStyle';
import type { Maker } from './Maker';

type Anchors = Record<string, Record<string, { anchorX: number; anchorY: number }>>;

/** Smaller images are centred in a box of this size. */
const { minimalSize } = unitViewStyle;

/** Creates a document with the point of each unit's image that stands on the ground, by family and stage. */
export function unitAnchors(makers: readonly Maker[]): Maker {
  const anchors: Anchors = {};
  for (const { bundle, pictures = [], skeletons = [] } of makers.flatMap((maker) => maker.bundles)) {
    if (!bundle.startsWith('unit_')) continue;
    for (const { key, foot, ...size } of [...pictures, ...skeletons]) {
      if (!foot) continue;
      const stage = `stage${key.slice(bundle.length)}`;
      const { width = minimalSize.width, height = minimalSize.height } = size as { width?: number; height?: number };
      anchors[bundle.slice('unit_'.length)] ??= {};
      anchors[bundle.slice('unit_'.length)]![stage] = {
        anchorX: inBox(foot.x, width, minimalSize.width),
        anchorY: inBox(foot.y, height, minimalSize.height),
      };
    }
  }
  return { folder: 'content/pack', bundles: [{ bundle: 'game', jsons: { unit_anchors_json: () => anchors } }] };
}

/** Converts a position in a small image to one in its box; both are fractions. */
const inBox = (fraction: number, size: number, smallest: number) =>
  +(size >= smallest ? fraction : (fraction * size + (smallest - size) / 2) / smallest).toFixed(3);
