import { moveBy, Node, removeSelf, Sprite, scaleTo, sequence } from '../../../../engine';
import type { Bounty } from '../../../ads/BountyManager';
import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';
import { quarvel } from '../../../quarvel';
import { Button } from '../../../ui/buttons/Button';
import { TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { fitToBox } from '../../../ui/layout/fitToBox';
import { Layout } from '../../../ui/layout/Layout';
import { throttles } from '../../../ui/pointer/throttles';
import { createScale9Sprite } from '../../../ui/sprites/createScale9Sprite';
import { generateOnlyText } from '../../../ui/text/generateOnlyText';
import { Avatar } from '../../../ui/widgets/Avatar';
import { Window } from '../../../ui/window/Window';
import type { FriendRequest } from '../FriendRequest';
import { createInvitation } from '../views/createInvitation';
import { flyGift } from '../views/flyGift';

export const bountyWindowStyle = styleTable('BountyWindow', {
  width: 680,
  height: 100,
  margin: 10,
  icon: { x: 55, size: 70 },
  amount: { x: 130 },
  avatars: { x: 185, width: 300, step: 80, scale: 0.55 },
  button: { x: 580, width: 170, height: 76 },
});

/** Lists the gifts for requests to friends. A gift is paid when the platform has sent its requests. */
export class BountyWindow extends Window {
  /** From top to bottom. */
  private rows: Node[] = [];

  constructor(private readonly request: FriendRequest) {
    super();
  }

  protected override onWindowLoaded(): void {
    const prizes = quarvel.bountyManager.listPrizes();
    quarvel.eventLogger.logEvent('bounty_opened');
    const { margin, width } = bountyWindowStyle;
    const text = generateOnlyText('messages:BountyWindow.Text', FONTS.WINDOW_TEXT!);
    text.fitTo(width);
    this.rows = prizes.map((prize) => this.createRow(prize));
    super.onWindowLoaded({
      name: 'bountywindow',
      title: 'messages:BountyWindow.Title',
      content: prizes.length
        ? new Layout([text, ...this.rows], { direction: TOP_TO_BOTTOM, margin })
        : createInvitation('messages:BountyWindow.noFriendsText', () => this.close()),
    });
  }

  private createRow(prize: Bounty): Node {
    const { width, height, icon: iconStyle, amount, avatars, button } = bountyWindowStyle;
    const row = new Node();
    row.setContentSize2(width, height);
    row.setAnchorPoint2();
    const put = (node: Node, x: number) => {
      node.setPosition(x, height / 2);
      row.addChild(node);
    };
    const background = createScale9Sprite('@main#frame#tile_bg_png');
    background.setContentSize2(width, height);
    put(background, width / 2);
    const icon = new Sprite(`@menubar#frame#${'gold' in prize.gift ? 'coin' : 'life'}_png`);
    fitToBox(icon, { width: iconStyle.size, height: iconStyle.size });
    put(icon, iconStyle.x);
    put(generateOnlyText(`+${Object.values(prize.gift)[0]}`, FONTS.WINDOW_TEXT!), amount.x);
    // Many friends overlap each other, but never the amount.
    const step = Math.min(avatars.step, (avatars.width - avatars.step) / (prize.friends.length - 1));
    for (const [index, friend] of prize.friends.entries()) {
      const avatar = new Avatar(friend);
      avatar.setScale(avatars.scale);
      put(avatar, avatars.x + avatars.step / 2 + (index && index * step));
    }
    const collect = new Button({
      width: button.width,
      maxWidth: button.width,
      height: button.height,
      button_png: '@buttons#frame#small_green_button',
      button_on_png: '@buttons#frame#small_green_button_on',
      text: 'messages:Collect',
      clickThrottle: throttles.SOCIAL_CLICK_THROTTLE,
      onClicked: () => this.ask(prize, row, icon),
    });
    put(collect, button.x);
    return row;
  }

  private ask(prize: Bounty, row: Node, icon: Sprite): void {
    const isGold = 'gold' in prize.gift;
    const ids = prize.friends.map(({ id }) => id);
    quarvel.social.sendRequest(ids, isGold ? 'bountyGold' : 'bountyLife', () => {
      if (!quarvel.bountyManager.collect(prize)) return;
      const { user, lives } = quarvel;
      flyGift(icon, prize.gift, () => (isGold ? user.onChangeGold() : lives?.runListeners()));
      if (row.running) this.removeRow(row);
      if (quarvel.bountyManager.listPrizes().length > 0) return;
      this.request.cancel();
      if (!this.closed) this.close();
    });
  }

  /** The rows below move up into the gap. */
  private removeRow(row: Node): void {
    const { height, margin } = bountyWindowStyle;
    const below = this.rows.splice(this.rows.indexOf(row)).slice(1);
    this.rows.push(...below);
    row.runAction(sequence(scaleTo(0.3, 0), removeSelf()));
    for (const other of below) other.runAction(moveBy(0.5, 0, height + margin));
  }
}
