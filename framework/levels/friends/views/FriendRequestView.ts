import { call, Node, removeSelf, Sprite, scaleTo, sequence } from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';
import { quarvel } from '../../../quarvel';
import { Button } from '../../../ui/buttons/Button';
import { fitToBox } from '../../../ui/layout/fitToBox';
import { onClick } from '../../../ui/pointer/onClick';
import { throttles } from '../../../ui/pointer/throttles';
import { createPlate } from '../../../ui/sprites/createPlate';
import { createParagraph } from '../../../ui/text/createParagraph';
import { Avatar } from '../../../ui/widgets/Avatar';
import type { FriendRequest } from '../FriendRequest';
import { flyGift } from './flyGift';

export const friendRequestViewStyle = styleTable('FriendRequestView', {
  width: 680,
  height: 150,
  avatar: { x: 75, scale: 0.8 },
  text: { x: 238, width: 190, height: 120 },
  icon: { x: 380, size: 70 },
  /** Without an icon, the button stands further left. */
  button: { x: 528, xWithoutIcon: 470, width: 190, height: 84 },
  close: { x: 668, y: 136, scale: 0.9 },
});

const frame = (name: string) => `@main#frame#${name}`;

/** A row of the inbox: the sender, the text, the present, and buttons to answer or dismiss the request. */
export class FriendRequestView extends Node {
  private icon?: Sprite;

  /** `onRemove` is called when the row has shrunk away. */
  constructor(
    readonly request: FriendRequest,
    private readonly onRemove: (view: FriendRequestView) => void,
  ) {
    super();
    const { width, height, avatar, icon, close } = friendRequestViewStyle;
    this.setContentSize2(width, height);
    this.setAnchorPoint(0.5, 0.5);
    const background = createPlate(frame('tile_bg_png'), { width, height });
    this.putAt(background, width / 2);
    const portrait = new Avatar(this.findSender());
    portrait.setScale(avatar.scale);
    this.putAt(portrait, avatar.x);
    this.putAt(this.createText(), friendRequestViewStyle.text.x);
    const { image } = request.entry;
    if (image) {
      this.icon = new Sprite(image);
      fitToBox(this.icon, { width: icon.size, height: icon.size });
      this.putAt(this.icon, icon.x);
    }
    onClick(this, () => request.process(), { clickThrottle: throttles.SOCIAL_CLICK_THROTTLE });
    const { x, xWithoutIcon } = friendRequestViewStyle.button;
    this.putAt(this.createButton(), image ? x : xWithoutIcon);
    const cross = new Button({
      button_png: frame('window_close_png'),
      button_on_png: frame('window_close_on_png'),
      onClicked: () => request.cancel(),
    });
    cross.setScale(close.scale);
    this.putAt(cross, close.x, close.y);
    request.onRemoveListener = this.createListener(() => this.removeAnimation());
    request.animateCollect = (gift, done) => flyGift(this.icon, gift, done);
  }

  removeAnimation(): void {
    this.stopAllActions();
    const finish = call(() => this.onRemove(this));
    this.runAction(sequence(scaleTo(0.3, 0), finish, removeSelf()));
  }

  private findSender() {
    const { from, entry } = this.request;
    const id = String(from);
    const { portraitStore } = quarvel.config;
    const portrait = portraitStore && `${portraitStore}${encodeURIComponent(id)}`;
    return quarvel.friends.getById(id) ?? { id, avatar: entry.avatar ?? portrait };
  }

  private createText(): Node {
    const { text } = friendRequestViewStyle;
    return createParagraph(`messages:${this.request.entry.text}`, FONTS.WINDOW_SMALL_TEXT!, text);
  }

  private createButton(): Button {
    const { width, height } = friendRequestViewStyle.button;
    const { button: text = 'Accept', answer } = this.request.entry;
    const image = `@buttons#frame#small_${answer === undefined ? 'green' : 'blue'}_button`;
    return new Button({
      width,
      maxWidth: width,
      height,
      button_png: image,
      button_on_png: `${image}_on`,
      text: `messages:${text}`,
      clickThrottle: throttles.SOCIAL_CLICK_THROTTLE,
      onClicked: () => this.request.process(),
    });
  }

  private putAt(node: Node, x: number, y = this.height / 2): void {
    node.setPosition(x, y);
    this.addChild(node);
  }
}
