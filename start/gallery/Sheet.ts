import type { FixedWidthScene } from '../../framework/ui/scene/FixedWidthScene';

/** One page of the gallery. */
export interface Sheet {
  /** Bundles that the sheet needs in addition to "main". */
  bundles?: string[];
  show(scene: FixedWidthScene): void;
}
