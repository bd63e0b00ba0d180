import { unitViewStyle } from '../../merge/views/units/unitViewStyle';
import { scenePicture, type Thing } from '../art/scene';
import type { BundleSource } from '../source';

/**
 * A family of units: the English name and the scene of each stage. A stage without a scene has an animated skeleton
 * instead.
 */
export interface Family {
  code: string;
  stages: [name: string, scene?: Thing[]][];
}

export function familyBundle({ code, stages }: Family): BundleSource {
  return {
    bundle: `unit_${code}`,
    pictures: stages.flatMap(([, scene], stage) =>
      // `UnitView` enlarges smaller images to this size, which would move the unit's foot.
      scene ? [scenePicture(`unit_${code}${stage + 1}`, scene, unitViewStyle.minimalSize)] : [],
    ),
  };
}
