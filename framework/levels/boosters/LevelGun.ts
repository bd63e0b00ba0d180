import { noop } from '../../core/noop';
import { once } from '../../core/once';
import { Availables } from '../../data/Availables';
import { checkAvailable } from '../../data/checkAvailable';
import { Gun } from '../../data/Gun';
import { ActionPlayer } from '../../flow/ActionPlayer';
import type { ForceConfig } from '../../flow/forces/ForceConfig';
import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import { findMoneyProduct, type MoneyProduct } from '../../store/MoneyProducts';
import type { GameBase } from '../game/GameBase';

/** Time after which a gun that has appeared reacts to taps. */
const GUARD_MS = 300;
const HINT_DELAY_MS = 500;

/**
 * A booster in a level that the player fires with a tap; each shot is bought for money. `GunView` shows it. A game
 * derives its gun, gives it an effect, and offers it as the service `createGun`:
 *
 *     class StonesGun extends LevelGun {
 *       protected onExecute(next: () => void): void {
 *         this.addAmount(-1);
 *         this.attack();
 *         …
 *       }
 *     }
 */
export abstract class LevelGun extends Gun {
  static readonly STATE_SHOW_UP = 0;
  static readonly STATE_BOMBING = 1;
  /** For games that let the gun celebrate a won level, or hide it for a while. */
  static readonly STATE_WIN_ANIMATION = 2;
  static readonly STATE_CREATE = 3;
  static readonly STATE_HIDDEN = 4;
  static readonly CONTROL = 'gun';
  /** The hint that explains the gun with a free shot. */
  static readonly FORCE: ForceConfig = {
    id: 15,
    event: 'gun_force',
    text: 'messages:Forces.Gun',
    finger: { startY: 100 },
    get person() {
      return quarvel.config.type === 'match3' ? undefined : false;
    },
  };

  // Slots for the view.
  onShowUpListener = noop;
  /** Points at the gun; `next` continues when the hint has closed. */
  onShowForceListener: (next: () => void) => void = (next) => next();
  /** Plays an animation of the game's own, named by the game. */
  onAnimateListener: (name: string, value?: unknown) => void = noop;
  onAttackListener = noop;
  onShowListener = noop;
  onHideListener = noop;

  state: number = LevelGun.STATE_CREATE;
  private showTime = 0;

  /** Applies a shot to the running game: spends it, calls `attack`, and then `next`. */
  protected abstract onExecute(next: () => void): void;

  /** Returns the gun of a game that has one and can sell shots to the player. */
  static Get(): LevelGun | undefined {
    const { gun } = quarvel;
    return gun instanceof LevelGun && gun.isAvailable() ? gun : undefined;
  }

  override isAvailable(): boolean {
    const isHidden = quarvel.config.debugMode && quarvel.screenshotsMode;
    return !isHidden && checkAvailable(Availables.GUN);
  }

  // ——— In the level ———

  /** Called when the level starts. */
  showUp(): void {
    if (this.state === LevelGun.STATE_SHOW_UP) return;
    this.onShowUpListener();
    this.state = LevelGun.STATE_SHOW_UP;
  }

  show(): void {
    this.onShowListener();
    this.showTime = Date.now();
  }

  hide(): void {
    this.onHideListener();
  }

  animate(name: string, value?: unknown): void {
    this.onAnimateListener(name, value);
  }

  /** Plays the shot. Taps are ignored until its end. */
  attack(): void {
    this.onAttackListener();
    this.state = LevelGun.STATE_BOMBING;
  }

  onAttackFinished(): void {
    this.state = LevelGun.STATE_SHOW_UP;
  }

  resetState(): void {
    this.state = LevelGun.STATE_CREATE;
  }

  isHidden(): boolean {
    return this.state === LevelGun.STATE_HIDDEN;
  }

  onClick(): void {
    if (this.isHidden()) return;
    const { forces, eventLogger, metha } = quarvel;
    if (forces.isRunningForce()) {
      eventLogger.logEvent('gunshotforce');
      forces.closeRunningForce();
    }
    if (this.state === LevelGun.STATE_BOMBING || Date.now() - this.showTime < GUARD_MS) return;
    metha.display({ focus: 'GunExecute', control: LevelGun.CONTROL, action: (next) => this.execute(next) });
  }

  /** Fires, or sells a shot to a player without one. */
  private execute(next: () => void): void {
    const game = levels.currentGame;
    const product = findMoneyProduct('gunShot');
    if (game && this.amount > 0) this.onExecute(next);
    else if (game && product) this.sell(product, game, next);
    else next();
  }

  /** Sells a shot and fires it. The flow lasts as long as the payment's wait window. */
  private sell(product: MoneyProduct, game: GameBase, next: () => void): void {
    const fire = (done: () => void) => {
      // The level may have ended meanwhile; the player keeps the shot.
      if (levels.currentGame === game && game.outcome === undefined) this.onExecute(done);
      else done();
    };
    const onBought = once(() =>
      quarvel.metha.displayWhenFreeFocus({ focus: 'GunExecute', control: LevelGun.CONTROL, action: fire }),
    );
    quarvel.payments.buy(product, onBought);
    quarvel.windows.whenAllClosed(next);
  }

  // ——— The first time ———

  isForceAvailable(): boolean {
    const { currentGame: game, tutorial } = levels;
    const isIdle = game !== undefined && game.outcome === undefined && !tutorial?.isRunning();
    return isIdle && this.state === LevelGun.STATE_SHOW_UP && quarvel.forces.isDue(LevelGun.FORCE);
  }

  /** Explains the gun, with a free shot for players without one. The free shot isn't saved. */
  showForce(): void {
    const point = (next: () => void) => {
      this.amount = Math.max(1, this.amount);
      this.onShowForceListener(next);
    };
    const actions = [ActionPlayer.delay(HINT_DELAY_MS), point];
    quarvel.metha.display({ focus: 'GunForce', control: LevelGun.CONTROL, actions });
  }
}
