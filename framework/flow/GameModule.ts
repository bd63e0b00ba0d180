import type { GameKind } from '../core/config/gameKinds';
import type { AvailableFeature } from '../data/Availables';
import type { AvailabilityRule } from '../data/checkAvailable';
import type { MenuBarItem } from '../hud/MenuBarItem';
import type { SideBarIcon } from '../hud/SideBarIcon';
import type { Match3Game } from '../levels/boosters/match3Boosters';
import type { SolitaireGame } from '../levels/boosters/solitaireBoosters';
import type { StacksGame } from '../levels/boosters/stacksBoosters';
import type { Level } from '../levels/episodes/Level';
import type { GameBase, GameOptions } from '../levels/game/GameBase';
import type { standIns } from '../levels/standIns';
import type { WordGame } from '../missions/competition/CompetitionStatistics';
import type { LateScene, SceneClass } from '../ui/scene/SceneProxy';
import type { Windows } from '../ui/window/Windows';
import type { Placement } from './placements/Placement';

/** Type of the game that `createGame` returns, by kind: boosters and events call its functions. */
interface Rules extends Record<GameKind, GameBase> {
  merge: GameBase;
  match3: Match3Game;
  words: WordGame;
  stacks: WordGame & StacksGame;
  solitaire: SolitaireGame;
  differences: GameBase;
}

/**
 * What a game supplies to the framework. The script of its page passes the module to `startGame`, so players load no
 * code of other games. The start calls the functions from `dress` on in this order.
 * Examples: `merge/views/mergeGame.ts`, and `games/stones/stonesGame.ts` for a game with levels.
 */
export type GameModule = { [Kind in GameKind]: ModuleOf<Kind> }[GameKind];

interface ModuleOf<Kind extends GameKind> {
  /** `words` is a word game, `solitaire` a card game. `gameKinds` describes all kinds; `other` demands no functions. */
  kind: Kind;
  /** The main scene: the island, or the map of the levels. Games with a farm or a home get that of `metha`. */
  mainScene: SceneClass;
  /** The scene of a level; its constructor gets the game and the level. By default, the main scene. */
  levelScene?: SceneClass | LateScene;
  /** Bundles of windows that a new player soon sees. They are fetched in the background after the start. */
  soonNeeded?: readonly string[];
  /** Creates the game of a level whose content is loaded. */
  createGame?(level: Level, options: GameOptions): Rules[Kind];
  /** Services in place of the stand-ins in `levels/standIns.ts`. Games with levels pass `levelServices`. */
  services?: Partial<typeof standIns>;
  /** Rules for the opening of features in place of those in `Availables`. */
  availables?: Partial<Record<AvailableFeature, AvailabilityRule>>;
  /** Sets the game's styles. Called before anything is drawn. */
  dress(): void;
  /** Adds the game's missions. Called before any service is created. */
  addMissions?(): void;
  /** Registers the windows that the game opens by name. */
  registerWindows?(windows: Windows): void;
  /** Registers further windows in builds with payments or ads. */
  registerStoreWindows?(windows: Windows): void;
  /** Creates the game's own services. Those in `Quarvel` up to `weeklyCup` exist already. */
  createServices?(): void;
  createSideBarIcons?(): SideBarIcon[];
  createMenuBarItems?(): MenuBarItem[];
  /** True when the player starts with the first tutorial, which only needs the images of the bundle "first". */
  isFirstLesson?(): boolean;
  createPlacements?(): Placement[];
}
