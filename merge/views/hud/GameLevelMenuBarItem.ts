import { noop } from '../../../framework/core/noop';
import { MenuBarItem } from '../../../framework/hud/MenuBarItem';
import { quarvel } from '../../../framework/quarvel';
import { getGame } from '../../model/Game';

/** The counter of the player's level. Its value is the experience towards the next one. */
export class GameLevelMenuBarItem extends MenuBarItem {
  onChangeLevelNo: () => void = noop;

  getLevel(): number {
    return getGame().gameLevel.getLevel();
  }

  getThreshold(): number {
    return getGame().gameLevel.nextLevelThreshold();
  }

  /** Debug aid: a tap adds the experience for the next level. */
  override hasAction(): boolean {
    return quarvel.config.debugMode;
  }
  override canActionNow(): boolean {
    return this.hasAction();
  }
  override action(): void {
    getGame().gameLevel.addExp(this.getThreshold());
  }

  protected override listen(): void {
    const { gameLevel } = getGame();
    gameLevel.onChangeValue = () => this.onChangeLevelNo();
    gameLevel.onChangeExp = this.changeText;
  }
}
