import { type ByMode, forMode, moveBy, type Node, removeSelf, Sprite, scaleTo, sequence } from '../../../../engine';
import type { Bounty } from '../../../ads/BountyManager';
import { COLORS } from '../../../core/styles/COLORS';
import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';
import { quarvel } from '../../../quarvel';
import { Button } from '../../../ui/buttons/Button';
import { TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { createBox } from '../../../ui/layout/createBox';
import { fitToBox } from '../../../ui/layout/fitToBox';
import { Layout } from '../../../ui/layout/Layout';
import { applyHover } from '../../../ui/pointer/applyHover';
import { onClick } from '../../../ui/pointer/onClick';
import { throttles } from '../../../ui/pointer/throttles';
import { createPlate } from '../../../ui/sprites/createPlate';
import { generateOnlyText } from '../../../ui/text/generateOnlyText';
import { Avatar } from '../../../ui/widgets/Avatar';
import { Window } from '../../../ui/window/Window';
import type { FriendRequest } from '../FriendRequest';
import { createInvitation } from '../views/createInvitation';
import { flyGift } from '../views/flyGift';

export const bountyWindowStyle = styleTable('BountyWindow', {
  /** Wide and square screens have longer rows. */
  width: [680, 780, 780] as ByMode<number>,
  height: 100,
  margin: 10,
  icon: { x: 55, size: 70 },
  amount: { x: 130 },
  avatars: { x: 185, width: [300, 400, 400] as ByMode<number>, step: 80, scale: [0.55, 0.7, 0.7] as ByMode<number> },
  /** `x` is the distance from the right end. */
  button: { x: 100, width: 170, height: 76 },
  /** Tint of the row under the pointer. */
  highlight: 0xfff0d8,
});

/** Icons and messages to the friends, by the kind of gift. */
const looks = {
  gold: { icon: '@menubar#frame#coin_png', message: 'bountyGold' },
  lives: { icon: '@menubar#frame#life_png', message: 'bountyLife' },
  stars: { icon: '@reward_icons#frame#stars_png', message: 'bountyStar' },
};

const lookOf = ({ gift }: Bounty) => looks[Object.keys(gift)[0] as keyof typeof looks];

/** Lists the gifts for requests to friends. A gift is paid when the platform has sent its requests. */
export class BountyWindow extends Window {
  /** From top to bottom. */
  private rows: Node[] = [];

  constructor(private readonly request: FriendRequest) {
    super();
  }

  protected override listBundles(): string[] {
    return ['levelwindows'];
  }

  protected override onWindowLoaded(): void {
    const prizes = quarvel.bountyManager.listPrizes();
    quarvel.eventLogger.logEvent('bounty_opened');
    const { margin, width } = bountyWindowStyle;
    const text = generateOnlyText('messages:BountyWindow.Text', FONTS.WINDOW_TEXT!);
    text.fitTo(forMode(width));
    this.rows = prizes.map((prize) => this.createRow(prize));
    super.onWindowLoaded({
      name: 'bountywindow',
      sound: '@levelwindows#url#perfect_effect',
      title: 'messages:BountyWindow.Title',
      content: prizes.length
        ? new Layout([text, ...this.rows], { direction: TOP_TO_BOTTOM, margin })
        : createInvitation('messages:BountyWindow.noFriendsText', () => this.close()),
    });
  }

  private createRow(prize: Bounty): Node {
    const { height, icon: iconStyle, amount, avatars, button, highlight } = bountyWindowStyle;
    const width = forMode(bountyWindowStyle.width);
    const row = createBox({ width, height });
    const put = (node: Node, x: number) => {
      node.setPosition(x, height / 2);
      row.addChild(node);
    };
    const background = createPlate('@main#frame#tile_bg_png', { width, height });
    put(background, width / 2);
    const icon = new Sprite(lookOf(prize).icon);
    fitToBox(icon, { width: iconStyle.size, height: iconStyle.size });
    put(icon, iconStyle.x);
    put(generateOnlyText(`+${Object.values(prize.gift)[0]}`, FONTS.WINDOW_TEXT!), amount.x);
    // Many friends overlap each other, but never the amount.
    const step = Math.min(avatars.step, (forMode(avatars.width) - avatars.step) / (prize.friends.length - 1));
    for (const [index, friend] of prize.friends.entries()) {
      const avatar = new Avatar(friend);
      avatar.setScale(forMode(avatars.scale));
      put(avatar, avatars.x + avatars.step / 2 + (index && index * step));
    }
    const ask = () => this.ask(prize, row, icon);
    const collect = new Button({
      width: button.width,
      maxWidth: button.width,
      height: button.height,
      button_png: '@buttons#frame#small_green_button',
      button_on_png: '@buttons#frame#small_green_button_on',
      text: 'messages:Collect',
      clickThrottle: throttles.SOCIAL_CLICK_THROTTLE,
      onClicked: ask,
    });
    put(collect, width - button.x);
    onClick(row, ask, { clickThrottle: throttles.SOCIAL_CLICK_THROTTLE });
    const paint = (color: number) => () => {
      background.color = color;
    };
    Object.assign(row, { onMouseOver: paint(highlight), onMouseOut: paint(COLORS.WHITE.hex) });
    applyHover(row);
    return row;
  }

  private ask(prize: Bounty, row: Node, icon: Sprite): void {
    const { gift, friends } = prize;
    const ids = friends.map(({ id }) => id);
    quarvel.social.sendRequest(ids, lookOf(prize).message, () => {
      if (!quarvel.bountyManager.collect(prize)) return;
      const { user, lives } = quarvel;
      if ('stars' in gift) showStarChest();
      else flyGift(icon, gift, () => ('gold' in gift ? user.onChangeGold() : lives?.runListeners()));
      if (row.running) this.removeRow(row);
      if (quarvel.bountyManager.listPrizes().length > 0) return;
      this.request.cancel();
      this.closeIfOpen();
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

/** Shows the new stars in the player's chest, when the chest can be opened. */
function showStarChest(): void {
  const { metha, starChest } = quarvel;
  if (!starChest?.locked)
    metha.displayWhenFreeFocus({
      focus: 'BountyManagerStarChestWindow',
      action: metha.showWindow('StarChestWindow'),
    });
}
