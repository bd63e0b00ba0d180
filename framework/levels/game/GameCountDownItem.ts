import { noop } from '../../core/noop';
import { MenuBarItem, type MenuBarItemConfig } from '../../hud/MenuBarItem';
import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import { GameBase } from './GameBase';
import type { GameCountDown } from './GameCountDown';

/** Milliseconds after a defeat until the counter disappears. */
const HIDE_DELAY_MS = 800;

interface Config extends Omit<MenuBarItemConfig, 'availableOnScenes' | 'value'> {
  find: (game: GameBase) => GameCountDown | undefined;
}

/** The counter of a time limit that the running game sets. It never stops the game's countdown. */
export class GameCountDownItem extends MenuBarItem {
  onRemove: () => void = noop;
  /** Plays an animation of the icon once. */
  onSetAnimationListener: (name: string) => void = noop;

  constructor(private readonly options: Config) {
    super({ ...options, availableOnScenes: ['game'], value: () => 0 });
  }

  find(): GameCountDown | undefined {
    return levels.currentGame && this.options.find(levels.currentGame);
  }

  override isAvailableOnScene(): boolean {
    return super.isAvailableOnScene() && this.find() !== undefined;
  }

  protected override listen(): void {
    const { onChangeOutcomeListeners } = levels.currentGame!;
    const countDown = this.find()!;
    countDown.end = () => this.onRemove();
    countDown.showForce = (force) => this.onShowForce(force);
    onChangeOutcomeListeners[this.getControlName()] = (outcome) => {
      if (outcome !== GameBase.OUTCOME_LOST) return;
      this.onSetAnimationListener('timeout');
      setTimeout(() => quarvel.metha.hideControlsWhileFocused(this.getControlName()), HIDE_DELAY_MS);
    };
  }
}
