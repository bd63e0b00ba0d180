import { Node, Sprite, scaleTo, sequence } from '../../../engine';
import { FONTS } from '../../core/styles/FONTS';
import type { RowRecord } from '../../missions/competition/Table';
import { quarvel } from '../../quarvel';
import { createScale9Sprite } from '../../ui/sprites/createScale9Sprite';
import { generateOnlyText } from '../../ui/text/generateOnlyText';
import { generateTTFText } from '../../ui/text/generateTTFText';
import { tooltipStyle } from '../../ui/tooltip/tooltipStyle';
import { Avatar } from './Avatar';
import { cutName } from './cutName';
import { rowStyle as style } from './rowStyle';

export interface RowOptions {
  /** Stands beside each amount. */
  amountIcon: string;
  /** Explains the amounts. */
  amountTooltip: string;
  /** Only what can be seen of the table is explained. */
  clickableArea: Node;
}

/** One player in a table: his place, who he is, how much he has, and what his place is worth. */
export class Row extends Node {
  currentPlace = 0;
  private currentAmount: number;
  private badge?: Node;
  private prize?: Node;
  private readonly amount: ReturnType<typeof generateTTFText>;

  constructor(
    readonly record: RowRecord,
    private readonly options: RowOptions,
  ) {
    super();
    const { player, place, name, amount } = record;
    this.setContentSize2(style);
    this.setAnchorPoint(0.5, 0.5);
    const stripe = place % 2 === 0 ? 'row_player_2_png' : 'row_player_png';
    const background = createScale9Sprite(`@main#frame#${player ? 'row_you_png' : stripe}`);
    background.setContentSize2(style);
    this.put(background, style.width / 2);
    const avatar = new Avatar(record);
    avatar.setScale(style.avatar.scale);
    this.put(avatar, style.avatar.x);
    const text = generateOnlyText(cutName(name, style.name.length), this.font);
    text.fitTo(style.name.width, style.height);
    this.put(text, style.name.x);
    this.currentAmount = amount;
    this.amount = generateTTFText(String(amount), this.font);
    this.put(this.createAmount(), style.amount.x);
    this.updatePlace(place);
  }

  updatePlace(place: number): void {
    if (place === this.currentPlace) return;
    this.currentPlace = place;
    this.badge?.removeFromParent();
    this.badge =
      place <= style.place.icons
        ? new Sprite(`@main#frame#levelstart_cup_${place}`)
        : generateTTFText(String(place), this.font);
    if (place <= style.place.icons) this.badge.setScale((style.height - 8) / this.badge.height);
    this.put(this.badge, style.place.x);
    this.prize?.removeFromParent();
    this.prize = this.createPrize(place);
    if (this.prize) this.put(this.prize, style.prize.x);
  }

  updateAmount(amount: number): void {
    if (amount === this.currentAmount) return;
    this.currentAmount = amount;
    const { amount: text } = this;
    text.stopAllActions();
    text.setScale(1);
    text.setString(String(amount));
    text.fitTo(style.amount.text.width);
    const { scaleX } = text;
    text.runAction(sequence(scaleTo(0.2, 1.5 * scaleX), scaleTo(0.2, scaleX)));
  }

  private get font() {
    return this.record.player ? FONTS.ROW_PLAYER_TEXT! : FONTS.ROW_TEXT!;
  }

  private put(node: Node, x: number): void {
    node.setPosition(x, style.height / 2);
    this.addChild(node);
  }

  private createAmount(): Node {
    const { width, height, icon: iconStyle, text } = style.amount;
    const { amountIcon, amountTooltip, clickableArea } = this.options;
    const box = createScale9Sprite('@main#frame#light_bg_png');
    box.setContentSize(width, height);
    const icon = new Sprite(amountIcon);
    icon.setScale(iconStyle.height / icon.height);
    icon.setPosition(iconStyle.x, height / 2);
    this.amount.fitTo(text.width);
    this.amount.setPosition(text.x, height / 2);
    box.addChild(icon);
    box.addChild(this.amount);
    quarvel.tooltipManager.create(box, {
      text: amountTooltip,
      clickableArea,
      position: tooltipStyle.LOCATION.below,
      ignoreOnTouchMoved: true,
      swallowTouches: false,
    });
    return box;
  }

  private createPrize(place: number): Node | undefined {
    const picture = style.prizes[place - 1];
    if (!picture) return undefined;
    const prize = new Sprite(picture);
    prize.setScale(style.prize.height / prize.height);
    quarvel.tooltipManager.create(prize, {
      text: `messages:Cup${place}PlaceTooltip`,
      clickableArea: this.options.clickableArea,
      ignoreOnTouchMoved: true,
      swallowTouches: false,
    });
    return prize;
  }
}
