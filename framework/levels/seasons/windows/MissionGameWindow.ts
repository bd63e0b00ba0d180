import { CountDown } from '../../../core/time/CountDown';
import { Window, type WindowOptions } from '../../../ui/window/Window';
import type { MissionGame } from '../MissionGame';

/** Window of a mission's mini-game. It closes at the end of the mission. */
export abstract class MissionGameWindow extends Window {
  /** Builds the window. Closing it after a finished game ends the mission. */
  protected showGame(game: MissionGame, options: WindowOptions): void {
    const { mission } = game;
    super.onWindowLoaded({ sound: false, ...options, onClose: () => game.checkIfComplete() });
    mission.windowShown = true;
    if (!mission.isRunning()) return;
    const end = new CountDown(mission.getTimeLeft(), { onFinish: () => this.closeIfOpen() });
    this.registerCleanupCallback(() => end.remove());
  }
}
