import type { Placement } from './Placement';
import { askForPlatform } from './rows/askForPlatform';
import { keepUpToDate } from './rows/keepUpToDate';
import { offerThings } from './rows/offerThings';
import { showWhatHasChanged } from './rows/showWhatHasChanged';
import { warnAboutProblems } from './rows/warnAboutProblems';

/** The placements of all games. For equal priorities, the order of this list counts. */
export const createCommonPlacements = (): Placement[] => [
  ...keepUpToDate(),
  ...warnAboutProblems(),
  ...offerThings(),
  ...showWhatHasChanged(),
  ...askForPlatform(),
];
