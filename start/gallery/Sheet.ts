import type { FixedWidthScene } from '../../framework/ui/scene/FixedWidthScene';

/** One page of the gallery. */
export interface Sheet {
  /** Bundles that the sheet needs in addition to "main". */
  bundles?: string[];
  /** Folders with the packed bundles of further games. */
  folders?: string[];
  show(scene: FixedWidthScene): void;
}
