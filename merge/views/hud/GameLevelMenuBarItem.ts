import { noop } from '../../../framework/core/noop';
import { MenuBarItem } from '../../../framework/hud/MenuBarItem';
import { quarvel } from '../../../framework/quarvel';
import { Game } from '../../model/Game';

/** The player's level, and how far it is to the next one. Its value is the experience. */
export class GameLevelMenuBarItem extends MenuBarItem {
  onChangeLevelNo: () => void = noop;

  getLevel(): number {
    return Game.currentGame!.gameLevel.getLevel();
  }

  getThreshold(): number {
    return Game.currentGame!.gameLevel.nextLevelThreshold();
  }

  /** For developers: as much experience as the next level takes. */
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
