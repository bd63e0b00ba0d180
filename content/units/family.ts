import { scenePicture, type Thing } from '../art/scene';
import type { BundleSource } from '../source';

/** A family of units: the English name and the scene of each stage. A stage without a scene is a living skeleton. */
export interface Family {
  code: string;
  stages: [name: string, scene?: Thing[]][];
}

/** The game makes smaller pictures this large, which would move their foot. */
const LEAST = { width: 108, height: 80 };

export function familyBundle({ code, stages }: Family): BundleSource {
  return {
    bundle: `unit_${code}`,
    pictures: stages.flatMap(([, scene], stage) =>
      scene ? [scenePicture(`unit_${code}${stage + 1}`, scene, LEAST)] : [],
    ),
  };
}
