import { noop } from '../../../framework/core/noop';
import { MenuBarItem } from '../../../framework/hud/MenuBarItem';
import { quarvel } from '../../../framework/quarvel';
import { Game } from '../../model/Game';

/** The counter of the player's level. Its value is the experience towards the next one. */
export class GameLevelMenuBarItem extends MenuBarItem {
  onChangeLevelNo: () => void = noop;

  getLevel(): number {
    return Game.currentGame!.gameLevel.getLevel();
  }

  getThreshold(): number {
    return Game.currentGame!.gameLevel.nextLevelThreshold();
  }

  /** Debug aid: a tap adds the experience for the next level. */
  override canActionNow(): boolean {
    return quarvel.config.debugMode;
  }
  override action(): void {
    Game.currentGame!.gameLevel.addExp(this.getThreshold());
  }

  protected override listen(): void {
    const { gameLevel } = Game.currentGame!;
    gameLevel.onChangeValue = () => this.onChangeLevelNo();
    gameLevel.onChangeExp = this.changeText;
  }
}
