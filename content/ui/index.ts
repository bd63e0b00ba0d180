import type { BundleSource } from '../source';
import { barPictures } from './bars';
import { buttonPictures } from './buttons';
import { dialoguePictures } from './dialogues';
import { digitPictures } from './digits';
import { mainPictures } from './mainPictures';
import { mapPictures } from './mapPictures';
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
  ...mapPictures,
  ...mainPictures,
  ...dialoguePictures,
  ...digitPictures,
];
