import type { BasicSettings } from '../framework/core/config/Config';
import type { GameKind } from '../framework/core/config/gameKinds';
import { defaults as projectDefaults, projects } from '../framework/core/config/projects';
import type { GameModule } from '../framework/flow/GameModule';
import { unlockBoostersAt } from '../framework/levels/boosters/BoostersBeforeConfig';
import { manifest } from '../start/manifest';
import { offerGlobals } from '../start/offerGlobals';
import { pageConfig } from '../start/pageConfig';
import { type Manifest, startGame } from '../start/startGame';
import { tryEvent } from './tryEvent';

interface LevelGame {
  /** Prefix of the player's saves, and the game's key in `projects`. */
  projectName: string;
  settings?: Partial<BasicSettings>;
}

/** Settings that neither the game nor its row in `projects` has. */
const defaults: BasicSettings = {
  metha: 'hose',
  lives: true,
  languages: projectDefaults.languages,
  fonts: projects.hollowmere!.basic.fonts,
};

/**
 * Bundles of the merge game's only episode, the island. In games with levels they would replace missing levels, and the
 * images of finished episodes.
 */
const islandBundles = /^(finish_)?episode_\d/;

/** Kinds whose rules know how to apply boosters before a level. */
const kindsWithBoosters: GameKind[] = ['match3', 'solitaire', 'stacks'];
/** Levels at which a new game unlocks its boosters, counted from 0. It may have only one episode. */
const BOOSTER_LEVELS = [4, 6, 8] as const;

/**
 * Starts a game of the folder `games/` in its page. `packed` has the manifest of the game's bundles; buttons and most
 * windows come from those of the merge game.
 */
export function startLevelGame(
  game: GameModule,
  { projectName, settings }: LevelGame,
  packed: Record<string, Manifest>,
): void {
  const isNew = !(projectName in projects);
  const project = projects[projectName];
  projects[projectName] = { ...project, basic: { ...defaults, ...project?.basic, ...settings } };
  const isRelease = import.meta.env.MODE === 'production';
  if (!isRelease) offerGlobals();
  const shared = Object.entries(manifest.bundles).filter(([name]) => !islandBundles.test(name));
  // `features` lists which of the published games offer boosters. A new one offers those of its kind.
  const offersBoosters = isNew && kindsWithBoosters.includes(game.kind);
  if (offersBoosters) unlockBoostersAt(BOOSTER_LEVELS);
  const availables = { ...(offersBoosters && { BOOSTERS_BEFORE: { level: BOOSTER_LEVELS[0] } }), ...game.availables };
  startGame(
    { ...(isRelease ? game : tryEvent(game)), availables },
    { ...pageConfig, projectName },
    { ...manifest, bundles: Object.fromEntries(shared) },
    Object.values(packed)[0]!,
  );
}
