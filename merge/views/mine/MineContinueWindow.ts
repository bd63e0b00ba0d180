import { forMode, type Node } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { quarvel } from '../../../framework/quarvel';
import { UseGoldButton } from '../../../framework/store/views/UseGoldButton';
import { Button } from '../../../framework/ui/buttons/Button';
import { ALIGN_START, TOP_TO_BOTTOM } from '../../../framework/ui/layout/arrangeWithMargins';
import { createBox } from '../../../framework/ui/layout/createBox';
import { Layout } from '../../../framework/ui/layout/Layout';
import { createPlate } from '../../../framework/ui/sprites/createPlate';
import { createParagraph } from '../../../framework/ui/text/createParagraph';
import { Window } from '../../../framework/ui/window/Window';
import { windowSizes } from '../../../framework/ui/window/windowSizes';
import { RewardsListComponent } from '../../../framework/windows/RewardsListComponent';
import { type Finds, MineSweeper } from '../../minigames/mine/MineSweeper';
import { WindowPerson } from '../WindowPerson';
import { mineContinueWindowStyle as style } from './mineStyles';

interface MineContinueOptions {
  reward: Finds;
  onPaid: () => void;
}

/** Asks after a bomb was hit: the player pays gold to go on, or loses a part of the finds. */
export class MineContinueWindow extends Window {
  private readonly person = new WindowPerson(style.person);

  constructor(private readonly options: MineContinueOptions) {
    super();
  }

  protected override onWindowLoaded(): void {
    super.onWindowLoaded({
      sound: false,
      name: 'minecontinuewindow',
      title: 'messages:MineContinueWindow.title',
      content: () => this.createContent(),
      notCloseByTouchInShadow: true,
    });
    this.addChild(this.person, 1);
  }

  protected override onShow(): void {
    this.person.setScale(-1, 1);
    this.person.changePerson({ json: '@dialogues#json#miner_json', idle: 'dialogue_sad' });
  }

  private createContent(): Node {
    const columns = new Layout([this.createPay(), this.createGiveUp()], {
      margin: forMode(style.column.margins),
      align: ALIGN_START,
    });
    return new Layout([this.createPanel(), columns], { direction: TOP_TO_BOTTOM, margin: style.margin });
  }

  private createPanel(): Node {
    const panel = { width: forMode(windowSizes.contentWidth), height: forMode(style.panels) };
    const box = { width: panel.width - 2 * style.text.sideRoom, height: forMode(style.text.heights) };
    const { gold = 0, coins = 0, energy = 0 } = this.options.reward;
    const text = createParagraph('messages:MineContinueWindow.description', FONTS.MINE_TEXT!, box);
    const rewards = new RewardsListComponent({ gold, coins, energy }, { hasEqualColumns: true });
    const content = new Layout([text, rewards], { direction: TOP_TO_BOTTOM, margin: style.panelMargin });
    return createBox(panel, createPlate('@minesweeper#frame#continue_panel', panel), content);
  }

  private createPay(): Node {
    const button = new UseGoldButton({
      price: MineSweeper.REPLAY_PRICE,
      button_images: Button.Images.button_green,
      eventName: 'minesweeper_continue_ruby',
      onClicked: () => {
        this.options.onPaid();
        this.close();
        quarvel.eventLogger.logEvent('minesweeper_continue');
      },
    });
    Object.assign(button, { adviceTarget: 'defuse' });
    return createColumn('messages:MineContinueWindow.continue.caption', button);
  }

  private createGiveUp(): Node {
    const button = new Button({
      ...windowSizes.button,
      button_images: Button.Images.button_red,
      text: 'messages:GiveUp',
      onClicked: () => this.close(),
    });
    return createColumn('messages:MineContinueWindow.giveup.caption', button);
  }
}

function createColumn(caption: string, button: Node): Node {
  const { width, captionHeight: height } = style.column;
  const text = createParagraph(caption, FONTS.MINE_TEXT!, { width, height });
  return new Layout([text, button], { direction: TOP_TO_BOTTOM, margin: 16 });
}
