import { Node, Sprite } from '../../../engine';
import { FONTS } from '../../core/styles/FONTS';
import type { Reward } from '../../data/rewards/Reward';
import type { RowRecord } from '../../missions/competition/Table';
import { quarvel } from '../../quarvel';
import { isLinkLoaded } from '../../resources/virtualLinks';
import { swell } from '../../ui/effects/swell';
import { createBox } from '../../ui/layout/createBox';
import { Layout } from '../../ui/layout/Layout';
import { createPlate } from '../../ui/sprites/createPlate';
import { generateOnlyText } from '../../ui/text/generateOnlyText';
import { generateTTFText } from '../../ui/text/generateTTFText';
import type { TooltipOptions } from '../../ui/tooltip/Tooltip';
import { tooltipStyle } from '../../ui/tooltip/tooltipStyle';
import { Avatar } from '../../ui/widgets/Avatar';
import { cutName } from './cutName';
import { type PrizeStyle, type RowStyle, rowStyle } from './rowStyle';

/** Common properties of a table's rows. */
export interface RowKind {
  style?: RowStyle;
  /** Icon beside each amount. */
  amountIcon?: string;
  amountTooltip?: string;
  /** Prizes of this event, the best first; the style's by default. */
  prizes?: readonly PrizeStyle[];
  /** Returns the rewards that a place's tooltip lists. */
  getRewards?: (place: number) => Reward | undefined;
}

const NAMED_PLACES = 5;
/** Height of a prize's icon above the middle of its banner. */
const ICON_Y = 4;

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
    const stripe = (place % 2 === 0 && style.bg2) || 'row_player_png';
    const background = createPlate(`@main#frame#${player ? 'row_you_png' : stripe}`, style);
    this.putAt(background, style.width / 2);
    const avatar = new Avatar(record);
    avatar.setScale(style.avatar.scale);
    this.putAt(avatar, style.avatar.x);
    const shownName = name || (typeof id === 'string' ? `Player_${id.slice(-3)}` : '');
    const text = generateOnlyText(cutName(shownName, style.name.length), this.font);
    text.fitTo(style.name.width, style.height);
    this.putAt(text, style.name.x);
    this.currentAmount = amount;
    this.amount = generateTTFText(String(amount), FONTS.ROW_DATA_TEXT ?? this.font);
    this.putAt(style.medal ? this.createMedals(style.medal) : this.createAmount(), style.amount.x);
    this.updatePlace(place);
  }

  updatePlace(place: number): void {
    if (place === this.currentPlace) return;
    this.currentPlace = place;
    this.badge?.removeFromParent();
    this.badge = this.createBadge(place);
    this.putAt(this.badge, this.style.place.x);
    this.prize?.removeFromParent();
    this.prize = this.createPrize(place);
    if (this.prize) this.putAt(this.prize, this.style.prize.x);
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

  private putAt(node: Node, x: number): void {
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
    const { width, height, bg, bgYou = bg, icon: iconStyle, text } = this.style.amount;
    const { amountIcon, amountTooltip } = this.kind;
    const box = createPlate(this.record.player ? bgYou : bg, { width, height });
    if (amountIcon) {
      const icon = fitToHeight(amountIcon, iconStyle.height);
      icon.setPosition(iconStyle.x, height / 2);
      icon.rotation = iconStyle.rotation;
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
      const text = generateTTFText(String(count), FONTS.DAILY_CUP_LEADERS_ROW_AMOUNT ?? this.font);
      text.fitTo(width);
      text.setAnchorPoint(0, 0.5);
      text.setPosition(0, height / 2);
      box.addChild(text);
      return new Layout([fitToHeight(findBadge(index + 1), height), box], { margin: iconMargin });
    });
    const row = new Layout(medals, { margin });
    row.setAnchorPoint(0.5, 0.5);
    return row;
  }

  private createPrize(place: number): Node | undefined {
    const { prizes = this.style.prizes, getRewards } = this.kind;
    const entry = prizes[place - 1];
    if (!entry) return undefined;
    const prize = createPrizePicture(entry, this.style.prize.height);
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

/** Returns the badge for a place in a cup, or the usual medal. */
function findBadge(place: number): string {
  const badge = `@daily_cup#frame#place_badge_${place}`;
  return isLinkLoaded(badge) ? badge : `@main#frame#levelstart_cup_${place}`;
}

/** Creates the icon of a prize, with its banner behind it. */
function createPrizePicture({ icon, banner, scale = 1 }: PrizeStyle, height: number): Node {
  const image = fitToHeight(icon, scale * height);
  if (!banner) return image;
  const ribbon = fitToHeight(banner, height);
  const box = createBox({ width: ribbon.width * ribbon.scaleX, height }, ribbon);
  box.put(image, { y: ICON_Y });
  return box;
}

function fitToHeight(image: string, height: number): Sprite {
  const sprite = new Sprite(image);
  sprite.setScale(height / sprite.height);
  return sprite;
}
