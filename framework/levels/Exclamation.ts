import { gameHas } from '../core/config/features';
import { Messages } from '../core/Messages';
import { noop } from '../core/noop';
import type { GameBase } from './game/GameBase';

/** A warning, or the praise for a victory; other messages have no kind. */
export type ExclamationKind = 'warning' | 'congratulation';

const HERO_WORDS = ['wow', 'super', 'yay', 'yeah', 'ohyeah', 'oh'];

/**
 * Passes short messages from the running game to the view above its field, until the outcome is known:
 * `quarvel.exclamation.show('Super!')`. The merge game shows none.
 */
export class Exclamation {
  onShowListener: (message: string, kind?: ExclamationKind) => void = noop;
  onHideListener: () => void = noop;
  private game?: GameBase;

  setGame(game: GameBase): void {
    this.game = game;
    game.onChangeOutcomeListeners.exclamation = () => this.disable();
  }

  disable(): void {
    if (!this.game) return;
    this.game = undefined;
    this.onHideListener();
  }

  show(message: string, kind?: ExclamationKind): void {
    if (this.game) this.onShowListener(message, kind);
  }

  /** Returns the words of praise that the game can show. */
  getCongratulations(): string[] {
    return gameHas('heroPraise') ? HERO_WORDS : Messages.get<string[]>('congratulations');
  }
}
