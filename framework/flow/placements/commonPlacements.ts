import type { Placement } from './Placement';
import { askForPlatform } from './rows/askForPlatform';
import { keepUpToDate } from './rows/keepUpToDate';
import { offerThings } from './rows/offerThings';
import { showWhatHasChanged } from './rows/showWhatHasChanged';
import { tellWhatIsWrong } from './rows/tellWhatIsWrong';

/** What every game of the family does by itself. Of two equally important ones, the earlier goes first. */
export const createCommonPlacements = (): Placement[] => [
  ...keepUpToDate(),
  ...tellWhatIsWrong(),
  ...offerThings(),
  ...showWhatHasChanged(),
  ...askForPlatform(),
];
