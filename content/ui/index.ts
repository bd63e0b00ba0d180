/*
 * Joins the picture bundles of the separate interface areas into one flat list, in the order in
 * which they are spread.
 */
import type { BundleSource } from '../source';
import { barPictures } from './bars';
import { buttonPictures } from './buttons';
import { chatPictures } from './chat';
import { dialoguePictures } from './dialogues';
import { digitPictures } from './digits';
import { eventPictures } from './events';
import { guidePictures } from './guides';
import { libraryPictures } from './library';
import { mainPictures } from './mainPictures';
import { mapPictures } from './mapPictures';
import { menuBarPictures } from './menuBar';
import { offerPictures } from './offers';
import { platformPictures } from './platforms';
import { rewardPictures } from './rewards';
import { scenePictures } from './scenes';
import { sharePictures } from './sharePictures';
import { shopPictures } from './shop';
import { sideBarPictures } from './sideBar';
import { windowPictures } from './windows';

/**
 * Most imports are arrays and must be spread, while the last one is a single bundle and is added
 * as it is. Nothing is merged or checked here: two entries with the same bundle name would both
 * stay in the list.
 */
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
  ...libraryPictures,
  ...shopPictures,
  ...offerPictures,
  ...guidePictures,
  ...eventPictures,
  ...scenePictures,
  ...platformPictures,
  ...chatPictures,
  sharePictures,
];
