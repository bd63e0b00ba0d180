import { isUprightScreen, type Placement } from '../../engine';
import { gameHas } from '../core/config/features';
import { noop } from '../core/noop';
import { addFonts } from '../core/styles/addFonts';
import { COLORS } from '../core/styles/COLORS';
import { FONTS } from '../core/styles/FONTS';
import { styleTable } from '../core/styles/styles';
import { costsLife } from '../data/costsLife';
import type { Reward } from '../data/rewards/Reward';
import type { GameBase } from '../levels/game/GameBase';
import { Button, type ButtonSettings } from '../ui/buttons/Button';
import { TOP_TO_BOTTOM } from '../ui/layout/arrangeWithMargins';
import { Layout } from '../ui/layout/Layout';
import { createPicture, listPictureBundles, type PictureStyle } from '../ui/spine/createPicture';
import { createParagraph } from '../ui/text/createParagraph';
import { Window } from '../ui/window/Window';
import { windowSizes } from '../ui/window/windowSizes';
import { RewardsListComponent } from './RewardsListComponent';

addFonts({ CONFIRM_AND_EXIT_TEXT: { size: 40, color: COLORS.COLOR_BROWN } });

export const confirmExitWindowStyle = styleTable('ConfirmExitWindow', {
  picture: { json: '@confirmexit_window#json#confirmexit_window_json' } as PictureStyle,
  /** Places the figure on the window itself, beside the frame, and lowers it on upright screens by `verticalOffset`. */
  onScene: undefined as (Placement & { verticalOffset?: number }) | undefined,
  text: { width: 700 },
  /** Changes of the buttons. */
  exitButton: {} as ButtonSettings & { scale?: number },
  playButton: {} as ButtonSettings,
  margin: 30,
  rewardMargin: 100,
  padding: { x: 20, top: 30 },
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
    return listPictureBundles(getPicture());
  }

  protected override onWindowLoaded(): void {
    const { game, text = chooseText(game), reward, onClose = noop } = this.options;
    const { onScene, text: textStyle, margin, rewardMargin, padding } = confirmExitWindowStyle;
    const font = FONTS.CONFIRM_AND_EXIT_TEXT!;
    const message = createParagraph(text, font, textStyle);
    const list = reward && new RewardsListComponent(reward, { font, margin: rewardMargin });
    super.onWindowLoaded({
      name: 'confirmexitwindow',
      title: 'messages:ConfirmExitWindow.title',
      content: new Layout([!onScene && createPicture(getPicture()), message, list], {
        direction: TOP_TO_BOTTOM,
        margin,
        padding,
      }),
      buttons: this.createButtons(),
      closeButton: false,
      closeByBackButton: true,
      onClose,
    });
    this.addBesideFrame();
    // The level can end by itself while the player thinks, for example when its time is over.
    if (game)
      game.onChangeOutcomeListeners.confirmexit = this.createListener(() => {
        this.closeIfOpen();
      });
  }

  private addBesideFrame(): void {
    const { onScene } = confirmExitWindowStyle;
    const figure = onScene && createPicture(getPicture());
    if (!figure) return;
    this.addChild(figure, 1);
    figure.setPositionRound(onScene);
    if (isUprightScreen()) figure.y -= onScene.verticalOffset ?? 0;
  }

  private createButtons(): Button[] {
    const { button } = windowSizes;
    const { exitButton, playButton } = confirmExitWindowStyle;
    const { scale = 1, ...exitLook } = exitButton;
    const leave = () => {
      this.closeAnimationCallbacks.push(this.options.onAction ?? noop);
      this.close();
    };
    const exit = new Button({
      ...button,
      button_images: Button.Images.button_red,
      ...exitLook,
      text: 'messages:Exit',
      onClicked: leave,
    });
    exit.baseScale = scale;
    exit.setScale(scale);
    return [exit, new Button({ ...button, ...playButton, text: 'messages:PlayOn', onClicked: () => this.close() })];
  }
}

function getPicture(): PictureStyle {
  const { picture, onScene } = confirmExitWindowStyle;
  const idle = onScene ? 'lose' : 'sad';
  return { idle, ...picture, ...(gameHas('exitHero') && { json: '@hero#json#hero_json' }) };
}

function chooseText(game?: GameBase): string {
  if (game?.level.episode.isBonusRound()) return 'messages:ConfirmExitWindow.BonusRound.message';
  return game && costsLife(game.level) ? 'messages:ConfirmExitWindow.message' : 'messages:AreYouSure';
}
