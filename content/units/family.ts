import { unitViewStyle } from '../../merge/views/units/unitViewStyle';
import { scenePicture, type Thing } from '../art/scene';
import type { BundleSource } from '../source';

/** A family of units: the English name and the scene of each stage. A stage without a scene is a living skeleton. */
export interface Family {
  code: string;
  stages: [name: string, scene?: Thing[]][];
}

export function familyBundle({ code, stages }: Family): BundleSource {
  return {
    bundle: `unit_${code}`,
    pictures: stages.flatMap(([, scene], stage) =>
      // The game would make a smaller picture this large, which would move its foot.
      scene ? [scenePicture(`unit_${code}${stage + 1}`, scene, unitViewStyle.minimalSize)] : [],
    ),
  };
}
