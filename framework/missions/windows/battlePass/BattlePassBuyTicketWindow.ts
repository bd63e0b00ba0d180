import { Node } from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import { CountDown } from '../../../core/time/CountDown';
import { quarvel } from '../../../quarvel';
import { UseGoldButton } from '../../../store/views/UseGoldButton';
import { TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { fitToBox } from '../../../ui/layout/fitToBox';
import { Layout } from '../../../ui/layout/Layout';
import { createPlate } from '../../../ui/sprites/createPlate';
import { createScale9Sprite } from '../../../ui/sprites/createScale9Sprite';
import { createParagraph } from '../../../ui/text/createParagraph';
import { Window } from '../../../ui/window/Window';
import { createTicket } from '../../../windows/createTicket';
import { RewardsListComponent } from '../../../windows/RewardsListComponent';
import { BattlePass } from '../../BattlePass';
import { passBuyTicketStyle as style } from './battlePassStyles';

/** Sells the golden ticket. Opens when a player without it claims a golden reward. */
export class BattlePassBuyTicketWindow extends Window {
  constructor(private readonly pass: BattlePass) {
    super();
  }

  protected override listBundles(): string[] {
    return ['battle_pass'];
  }

  protected override onWindowLoaded(): void {
    super.onWindowLoaded({
      sound: false,
      name: 'BattlePassBuyTicketWindow',
      title: 'messages:BattlePassBuyTicketWindow.title',
      content: () => this.createContent(),
      buttons: [this.createButton()],
    });
    const playTime = this.pass.getPlayTime();
    if (playTime === 0) return;
    const end = new CountDown(playTime, { onFinish: () => this.rebuild() });
    this.registerCleanupCallback(() => end.remove());
  }

  private createContent(): Node {
    const ticket = createTicket(this.pass.mission.type);
    ticket.setScale(style.ticketScale);
    return new Layout([write('upperText'), ticket, write('lowerText'), this.createGrid()], {
      direction: TOP_TO_BOTTOM,
      margin: style.margin,
    });
  }

  private createGrid(): Node {
    const { tile, padding } = style;
    const levels = this.pass.listTicketLevels();
    const rows = Math.ceil(levels.length / style.columns);
    const columns = Math.ceil(levels.length / rows);
    const background = createScale9Sprite('@battle_pass#frame#grid_background');
    background.setContentSize(columns * tile + 2 * padding, rows * tile + 2 * padding);
    for (const [level, { premiumReward }] of levels.entries()) {
      const holder = createTile(new RewardsListComponent(premiumReward).list[0]!.icon);
      const row = Math.floor(level / columns);
      holder.setPosition(padding + tile * ((level % columns) + 0.5), padding + tile * (rows - row - 0.5));
      background.addChild(holder);
    }
    return background;
  }

  private createButton(): Node {
    return new UseGoldButton({
      price: BattlePass.PRICE,
      onClicked: () => {
        this.pass.setPremium();
        this.close();
        quarvel.windows.open('RewardWindow', { reward: { battlePass: { type: this.pass.mission.type } } });
      },
    });
  }
}

function createTile(image: Node): Node {
  const { tile, image: size } = style;
  const holder = new Node();
  const background = createPlate('@battle_pass#frame#small_tile', { width: tile - 8, height: tile - 8 });
  image.removeFromParent({ cleanup: false });
  fitToBox(image, size);
  image.setPosition(0, 0);
  holder.addChild(background);
  holder.addChild(image);
  return holder;
}

const write = (key: string): Node =>
  createParagraph(`messages:BattlePassBuyTicketWindow.${key}`, FONTS.BATTLEPASS_DESCRIPTION_TEXT!, {
    width: style.textWidth,
  });
