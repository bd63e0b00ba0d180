import type { PageConfig } from '../framework/core/config/Config';
import type { GameModule } from '../framework/flow/GameModule';
import { manifest } from '../start/manifest';
import { offerGlobals } from '../start/offerGlobals';
import { pageConfig } from '../start/pageConfig';
import { type Manifest, startGame } from '../start/startGame';

interface LevelGamePage extends Partial<PageConfig> {
  /** Key of the game in `projects`. */
  projectName: string;
  /** Name of the game's folder in `games/`; `projectName` when missing. */
  folder?: string;
}

/**
 * Starts a game of the folder `games/` in its page. `packed` has the manifest of the game's bundles; buttons and most
 * windows come from those of the merge game.
 */
export function startLevelGame(game: GameModule, page: LevelGamePage, packed: Record<string, Manifest>): void {
  const { folder = page.projectName, ...settings } = page;
  if (import.meta.env.MODE !== 'production') offerGlobals();
  const own = { ...Object.values(packed)[0]!, folder: `games/${folder}/packed/` };
  startGame(game, { ...pageConfig, ...settings }, manifest, own);
}
