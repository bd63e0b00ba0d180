import type { MainObject, Step } from '../../flow/Metha';
import { quarvel } from '../../quarvel';
import type { Level } from '../episodes/Level';

/** A game of cups, each with several rounds against other players. */
export interface KnockoutGame extends MainObject {
  /** The running cup. It has no outcome before its last round. */
  rumble?: { moveNextRound(): void; outcome?: 'won' | 'lost' };
  /** Name of the window that shows the result of a cup. */
  window: string;
  /** True while the main scene leads from a won cup to the next one. */
  gotoNextCupAnimation: boolean;
  gotoNextCup(done: () => void): void;
}

/** The `listReturnSteps` of a game of cups: the next round, or the end of the cup. */
export function listKnockoutSteps(game: KnockoutGame, level: Level, goBack: Step): Step[] {
  const { metha } = quarvel;
  const { rumble } = game;
  if (!rumble || !level.isRegular()) return [goBack];
  rumble.moveNextRound();
  if (!rumble.outcome) return [(next) => game.wantsToPlay(next)];
  if (rumble.outcome === 'lost') return [goBack];
  game.gotoNextCupAnimation = true;
  const end: Step = (next) => {
    game.gotoNextCupAnimation = false;
    next();
  };
  const windows = [metha.showWindow(game.window), metha.showWindow('KnockoutVictoryWindow')];
  return [...windows, goBack, (next) => game.gotoNextCup(next), end];
}

/** A farm whose buildings have quests. */
export interface Farm {
  isCompleted(): boolean;
  isQuestComplete(): boolean;
  /** True when the last harvest has started a dialogue. */
  justCollectedDialogue: boolean;
}

/** The `awaitsPlayer` of a farm. */
export const awaitsFarmer = (farm: Farm): boolean =>
  !farm.isCompleted() && (farm.isQuestComplete() || farm.justCollectedDialogue);

/** A home whose furniture costs stars. */
export interface Home {
  stars: number;
  isCompleted(): boolean;
  getFurnitureToUpgrade(): { cost: number } | undefined;
  /** Returns the stars that a won level has added. */
  amountLevelStars(level: Level): number;
}

/** The `awaitsPlayer` of a home: the stars of just this level pay for the next furniture. */
export function awaitsDecorator(home: Home, level: Level): boolean {
  const { cost } = home.getFurnitureToUpgrade() ?? {};
  if (home.isCompleted() || cost === undefined) return false;
  return home.stars >= cost && home.stars - home.amountLevelStars(level) < cost;
}
