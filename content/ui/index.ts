import type { BundleSource } from '../source';
import { barPictures } from './bars';
import { buttonPictures } from './buttons';
import { markPictures } from './marks';
import { menuBarPictures } from './menuBar';
import { rewardPictures } from './rewards';
import { sideBarPictures } from './sideBar';
import { windowPictures } from './windows';

export const bundles: BundleSource[] = [
  ...buttonPictures,
  ...windowPictures,
  ...barPictures,
  ...menuBarPictures,
  ...sideBarPictures,
  ...rewardPictures,
  { bundle: 'mergeui', pictures: markPictures },
];
