import { Node, Sprite } from '../../../engine';
import { FONTS } from '../../core/styles/FONTS';
import type { Reward } from '../../data/rewards/Reward';
import type { RowRecord } from '../../missions/competition/Table';
import { quarvel } from '../../quarvel';
import { swell } from '../../ui/effects/swell';
import { Layout } from '../../ui/layout/Layout';
import { createScale9Sprite } from '../../ui/sprites/createScale9Sprite';
import { generateOnlyText } from '../../ui/text/generateOnlyText';
import { generateTTFText } from '../../ui/text/generateTTFText';
import type { TooltipOptions } from '../../ui/tooltip/Tooltip';
import { tooltipStyle } from '../../ui/tooltip/tooltipStyle';
import { Avatar } from '../../ui/widgets/Avatar';
import { cutName } from './cutName';
import { type RowStyle, rowStyle } from './rowStyle';

/** Common properties of a table's rows. */
export interface RowKind {
  style?: RowStyle;
  /** Icon beside each amount. */
  amountIcon?: string;
  /** Tooltip of the amounts. */
  amountTooltip?: string;
  /** Prize images of this event, the best first; the style's by default. */
  prizes?: readonly string[];
  /** Returns the rewards that a place's tooltip lists. */
  getRewards?: (place: number) => Reward | undefined;
}

const NAMED_PLACES = 5;

/** A player's row in a table: place, avatar, name, amount and prize. */
export class Row extends Node {
  currentPlace = 0;
  private currentAmount: number;
  private badge?: Node;
  private prize?: Node;
  private readonly amount: ReturnType<typeof generateTTFText>;
  private readonly style: RowStyle;

  /** `clickableArea` limits tooltips to the visible part of the table. */
  constructor(
    readonly record: RowRecord,
    private readonly kind: RowKind,
    private readonly clickableArea: Node,
  ) {
    super();
    const { player, place, id, name, amount } = record;
    const { style = rowStyle } = kind;
    this.style = style;
    this.setContentSize2(style);
    this.setAnchorPoint(0.5, 0.5);
    const stripe = place % 2 === 0 ? 'row_player_2_png' : 'row_player_png';
    const background = createScale9Sprite(`@main#frame#${player ? 'row_you_png' : stripe}`);
    background.setContentSize2(style);
    this.put(background, style.width / 2);
    const avatar = new Avatar(record);
    avatar.setScale(style.avatar.scale);
    this.put(avatar, style.avatar.x);
    const shownName = name || (typeof id === 'string' ? `Player_${id.slice(-3)}` : '');
    const text = generateOnlyText(cutName(shownName, style.name.length), this.font);
    text.fitTo(style.name.width, style.height);
    this.put(text, style.name.x);
    this.currentAmount = amount;
    this.amount = generateTTFText(String(amount), this.font);
    this.put(style.medal ? this.createMedals(style.medal) : this.createAmount(), style.amount.x);
    this.updatePlace(place);
  }

  updatePlace(place: number): void {
    if (place === this.currentPlace) return;
    this.currentPlace = place;
    this.badge?.removeFromParent();
    this.badge = this.createBadge(place);
    this.put(this.badge, this.style.place.x);
    this.prize?.removeFromParent();
    this.prize = this.createPrize(place);
    if (this.prize) this.put(this.prize, this.style.prize.x);
  }

  updateAmount(amount: number): void {
    if (amount === this.currentAmount) return;
    this.currentAmount = amount;
    const { amount: text } = this;
    text.stopAllActions();
    // The width is fitted to the scale at rest, also during an animation.
    text.setScale(text.baseScale ?? text.scaleX);
    text.setString(String(amount));
    text.fitTo(this.style.amount.text.width);
    text.baseScale = text.scaleX;
    text.runAction(swell(text, { factor: 1.5 }));
  }

  private get font() {
    return this.record.player ? FONTS.ROW_PLAYER_TEXT! : FONTS.ROW_TEXT!;
  }

  private put(node: Node, x: number): void {
    node.setPosition(x, this.style.height / 2);
    this.addChild(node);
  }

  /** The first places have cups. */
  private createBadge(place: number): Node {
    const { height, place: style } = this.style;
    if (place > style.icons) return generateTTFText(this.record.notInTop ? '-' : String(place), this.font);
    return fitToHeight(`@main#frame#levelstart_cup_${place}`, height - 8);
  }

  private createAmount(): Node {
    const { width, height, icon: iconStyle, text } = this.style.amount;
    const { amountIcon, amountTooltip } = this.kind;
    const box = createScale9Sprite('@main#frame#light_bg_png');
    box.setContentSize(width, height);
    if (amountIcon) {
      const icon = fitToHeight(amountIcon, iconStyle.height);
      icon.setPosition(iconStyle.x, height / 2);
      box.addChild(icon);
    }
    this.amount.fitTo(text.width);
    this.amount.setPosition(text.x, height / 2);
    box.addChild(this.amount);
    if (amountTooltip) this.explain(box, { text: amountTooltip, position: tooltipStyle.LOCATION.below });
    return box;
  }

  /** Shows how often the player was first, second and third. */
  private createMedals({ height, width, iconMargin, margin }: NonNullable<RowStyle['medal']>): Node {
    const { firstPlace = 0, secondPlace = 0, thirdPlace = 0 } = this.record;
    const medals = [firstPlace, secondPlace, thirdPlace].map((count, index) => {
      const box = new Node();
      box.setContentSize(width, height);
      box.setAnchorPoint(0.5, 0.5);
      const text = generateTTFText(String(count), this.font);
      text.fitTo(width);
      text.setAnchorPoint(0, 0.5);
      text.setPosition(0, height / 2);
      box.addChild(text);
      return new Layout([fitToHeight(`@main#frame#levelstart_cup_${index + 1}`, height), box], { margin: iconMargin });
    });
    const row = new Layout(medals, { margin });
    row.setAnchorPoint(0.5, 0.5);
    return row;
  }

  private createPrize(place: number): Node | undefined {
    const { prizes = this.style.prizes, getRewards } = this.kind;
    const picture = prizes[place - 1];
    if (!picture) return undefined;
    const prize = fitToHeight(picture, this.style.prize.height);
    const text = place <= NAMED_PLACES ? `messages:Cup${place}PlaceTooltip` : 'messages:PrizeTooltip';
    this.explain(prize, { text, rewards: getRewards?.(place) });
    return prize;
  }

  private explain(node: Node, options: TooltipOptions): void {
    const { clickableArea } = this;
    quarvel.tooltipManager.create(node, {
      ...options,
      clickableArea,
      ignoreOnTouchMoved: true,
      swallowTouches: false,
    });
  }
}

function fitToHeight(picture: string, height: number): Sprite {
  const sprite = new Sprite(picture);
  sprite.setScale(height / sprite.height);
  return sprite;
}
