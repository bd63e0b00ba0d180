import { noop } from '../core/noop';
import { addFonts } from '../core/styles/addFonts';
import { COLORS } from '../core/styles/COLORS';
import { FONTS } from '../core/styles/FONTS';
import { styleTable } from '../core/styles/styles';
import type { Reward } from '../data/rewards/Reward';
import type { GameBase } from '../levels/game/GameBase';
import { quarvel } from '../quarvel';
import { Button } from '../ui/buttons/Button';
import { TOP_TO_BOTTOM } from '../ui/layout/arrangeWithMargins';
import { Layout } from '../ui/layout/Layout';
import { createPicture, type PictureStyle } from '../ui/spine/createPicture';
import { createParagraph } from '../ui/text/createParagraph';
import { Window } from '../ui/window/Window';
import { windowSizes } from '../ui/window/windowSizes';
import { RewardsListComponent } from './RewardsListComponent';

addFonts({ CONFIRM_AND_EXIT_TEXT: { size: 40, color: COLORS.COLOR_BROWN } });

export const confirmExitWindowStyle = styleTable('ConfirmExitWindow', {
  picture: { json: '@confirmexit_window#json#confirmexit_window_json', idle: 'sad' } as PictureStyle,
  text: { width: 700 },
  margin: 30,
  rewardMargin: 100,
  /** `bottom` leaves space for the buttons. */
  padding: { x: 20, top: 30, bottom: 110 },
});

interface ConfirmExitOptions {
  text?: string;
  /** The reward that the player has collected. */
  reward?: Reward;
  /** The level that the player would lose. */
  game?: GameBase;
  /** Called when the player leaves. */
  onAction?: () => void;
  /** Called when the window has closed, after either choice. */
  onClose?: () => void;
}

/** Asks whether to leave the game, or a mini-game with its rewards. */
export class ConfirmExitWindow extends Window {
  constructor(private readonly options: ConfirmExitOptions = {}) {
    super();
  }

  protected override listBundles(): string[] {
    return ['confirmexit_window'];
  }

  protected override onWindowLoaded(): void {
    const { game, text = chooseText(game), reward, onClose = noop } = this.options;
    const { picture, text: textStyle, margin, rewardMargin, padding } = confirmExitWindowStyle;
    const font = FONTS.CONFIRM_AND_EXIT_TEXT!;
    const message = createParagraph(text, font, textStyle);
    const list = reward && new RewardsListComponent(reward, { font, margin: rewardMargin });
    super.onWindowLoaded({
      name: 'confirmexitwindow',
      title: 'messages:ConfirmExitWindow.title',
      content: new Layout([createPicture(picture), message, list], { direction: TOP_TO_BOTTOM, margin, padding }),
      buttons: this.createButtons(),
      closeButton: false,
      closeByBackButton: true,
      onClose,
    });
    // The level can end by itself while the player thinks, for example when its time is over.
    if (game)
      game.onChangeOutcomeListeners.confirmexit = this.createListener(() => {
        if (!this.closed) this.close();
      });
  }

  private createButtons(): Button[] {
    const { button } = windowSizes;
    const leave = () => {
      this.closeAnimationCallbacks.push(this.options.onAction ?? noop);
      this.close();
    };
    return [
      new Button({ ...button, button_images: Button.Images.button_red, text: 'messages:Exit', onClicked: leave }),
      new Button({ ...button, text: 'messages:PlayOn', onClicked: () => this.close() }),
    ];
  }
}

function chooseText(game?: GameBase): string {
  if (game?.level.episode.isBonusRound()) return 'messages:ConfirmExitWindow.BonusRound.message';
  return game && quarvel.lives && !quarvel.lives.isUnlimited()
    ? 'messages:ConfirmExitWindow.message'
    : 'messages:AreYouSure';
}
