import type { FixedWidthScene } from '../../framework/ui/scene/FixedWidthScene';

/** One page of the gallery. */
export interface Sheet {
  /** Needed besides "main". */
  bundles?: string[];
  show(scene: FixedWidthScene): void;
}
