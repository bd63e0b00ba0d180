import type { BundleSource } from '../../source';
import { drawLandscape, landscapes } from './landscapes';

/** Backgrounds of levels. */
export const bundles: BundleSource[] = Object.entries(landscapes).map(([bundle, landscape]) => ({
  bundle,
  images: [{ key: 'background', width: 1400, height: 1400, svg: () => drawLandscape(landscape), bleeds: true }],
}));
