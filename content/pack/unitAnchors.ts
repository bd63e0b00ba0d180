import type { Maker } from './Maker';

type Anchors = Record<string, Record<string, { anchorX: number; anchorY: number }>>;

/** Smallest size of a unit on the map: a smaller picture stands in the middle of such a box. */
const SMALLEST = { width: 108, height: 80 };

/** A document for the game that tells where each unit picture stands, by family and stage. */
export function unitAnchors(makers: readonly Maker[]): Maker {
  const anchors: Anchors = {};
  for (const { bundle, pictures = [], skeletons = [] } of makers.flatMap((maker) => maker.bundles)) {
    if (!bundle.startsWith('unit_')) continue;
    for (const { key, foot, ...size } of [...pictures, ...skeletons]) {
      if (!foot) continue;
      const stage = `stage${key.slice(bundle.length)}`;
      const { width = SMALLEST.width, height = SMALLEST.height } = size as { width?: number; height?: number };
      anchors[bundle.slice('unit_'.length)] ??= {};
      anchors[bundle.slice('unit_'.length)]![stage] = {
        anchorX: inBox(foot.x, width, SMALLEST.width),
        anchorY: inBox(foot.y, height, SMALLEST.height),
      };
    }
  }
  return { folder: 'content/pack', bundles: [{ bundle: 'game', jsons: { unit_anchors_json: () => anchors } }] };
}

/** The same spot as a share of the larger box when the picture is smaller than it. */
const inBox = (share: number, size: number, smallest: number) =>
  +(size >= smallest ? share : (share * size + (smallest - size) / 2) / smallest).toFixed(3);
