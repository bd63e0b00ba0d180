import { quarvel } from '../../../quarvel';
import { GitButtons } from '../GitButtons';
import { GitButtonsView } from './GitButtonsView';
import { GitInfoWindow } from './GitInfoWindow';

/** Creates the version control buttons of a folder of levels, for the level editor. Never part of a player's build. */
export function createGitButtons(folder: string): GitButtonsView {
  quarvel.windows.register('GitInfoWindow', GitInfoWindow);
  return new GitButtonsView(new GitButtons(folder));
}
