import { backInOut, backOut, delay, ease, Node, Sprite, scaleTo, sequence } from '../../../../engine';
import { humanReadableNumber } from '../../../core/humanReadableNumber';
import { Messages } from '../../../core/Messages';
import { FONTS } from '../../../core/styles/FONTS';
import { quarvel } from '../../../quarvel';
import { CoinsPriceView } from '../../../store/views/CoinsPriceView';
import { convertToGrayScale } from '../../../ui/effects/convertToGrayScale';
import { fitToBox } from '../../../ui/layout/fitToBox';
import { applyHover, onClick } from '../../../ui/pointer';
import { createScale9Sprite } from '../../../ui/sprites/createScale9Sprite';
import { generateTTFText } from '../../../ui/text/generateTTFText';
import { byDifficulty } from '../../episodes/byDifficulty';
import { BaseBoosterBefore } from '../BaseBoosterBefore';
import { BoostersBeforeConfig } from '../BoostersBeforeConfig';
import { DiceBooster } from '../solitaireBoosters';
import { BoosterBeforeAmountView } from './BoosterBeforeAmountView';
import { boostersBeforeStyle } from './boostersBeforeStyle';

const PRESSED_SCALE = 0.95;
/** The white dice would be too bright in grey. */
const PALE_DICE = 0.8;
const image = (name: string) => `@boosters_before#frame#${name}`;

/** Tile of a booster in the start window of a level. A tap chooses or buys the booster. */
export class BoosterBeforeView extends Node {
  private readonly background = new Sprite(image('tile'));
  private readonly icon: Sprite;
  private readonly iconScale: number;
  private readonly badge?: BoosterBeforeAmountView;
  private readonly price: Node;

  constructor(private readonly booster: BaseBoosterBefore) {
    super();
    const { tile, badge, iconSize } = boostersBeforeStyle;
    const { size } = tile;
    this.setContentSize(size, size);
    this.setAnchorPoint(0.5, 0.5);
    this.place(this.background, size / 2, size / 2);
    const isLocked = booster.state === BaseBoosterBefore.DISABLED_STATE;
    this.icon = new Sprite(isLocked ? image('lock') : BoostersBeforeConfig[booster.id]!.icon);
    fitToBox(this.icon, { width: iconSize, height: iconSize, maxScale: 2 });
    this.iconScale = this.icon.scaleX;
    this.place(this.icon, size / 2, size / 2);
    if (booster.state === BaseBoosterBefore.UPCOMING_STATE) this.showUnlockLevel();
    if (booster.isBonusActivated()) this.showLantern();
    this.price = new CoinsPriceView(booster.price);
    this.place(this.price, size / 2, size);
    if (!booster.isDisabled()) {
      this.badge = new BoosterBeforeAmountView(booster);
      this.place(this.badge, size + badge.offset - this.badge.width / 2, this.badge.height / 2 - badge.offset);
      applyHover(this);
      onClick(this, () => this.press());
    }
    booster.on('update', () => this.refresh(), this);
    booster.on('showForce', (next) => this.showForce(next), this);
    this.refresh();
  }

  private refresh(): void {
    const { booster, background, badge, price } = this;
    const state = booster.isDisabled() ? 'tile_off' : booster.isActivated() ? 'tile_on' : 'tile';
    background.setSpriteFrame(image(state));
    badge?.refresh();
    price.visible = booster.state === BaseBoosterBefore.ACTIVE_STATE && booster.getAmount() === 0;
  }

  private press(): void {
    const { booster, icon, iconScale } = this;
    quarvel.audio.playSound(`@boosters_before#url#${booster.isActivated() ? 'cancel' : 'select'}_effect`);
    booster.onClick();
    this.explainUse();
    icon.stopAllActions();
    icon.setScale(iconScale * PRESSED_SCALE);
    icon.runAction(ease(scaleTo(0.15, iconScale), backInOut));
  }

  /** Shows what the chosen booster will do, in games that have a text for it. */
  private explainUse(): void {
    const { id } = this.booster;
    const text = `messages:BoosterBeforeUse_${id}`;
    if (!this.booster.isActivated() || !Messages.has(text)) return;
    quarvel.notification.create(text, { image: new Sprite(BoostersBeforeConfig[id]!.icon) });
  }

  /** Points at the tile; `next` continues when the player has pressed it. */
  private showForce(next: () => void): void {
    const { forces } = quarvel;
    const { force } = BoostersBeforeConfig[this.booster.id]!;
    forces.createStep(force, () => forces.create(this, force))(next);
    this.refresh();
  }

  private showUnlockLevel(): void {
    const { unlockText, tile } = boostersBeforeStyle;
    const { episode, level } = BoostersBeforeConfig[this.booster.id]!.available;
    const text = Messages.get('UnlockOnLevel', { level: humanReadableNumber(episode!, level!) });
    const label = generateTTFText(text, FONTS.WINDOW_SMALL_TEXT!);
    label.fitTo(unlockText.width, unlockText.height);
    const y = tile.size + label.height / 2;
    if (unlockText.background) {
      const plate = createScale9Sprite(byDifficulty(this.booster.level, unlockText.background));
      plate.setContentSize(label.width + 2 * unlockText.padding, label.height + unlockText.padding);
      this.place(plate, tile.size / 2, y);
    }
    this.place(label, tile.size / 2, y);
    convertToGrayScale(this.icon);
    if (this.booster instanceof DiceBooster) this.icon.opacity *= PALE_DICE;
  }

  /** Marks a booster that the lantern gives. */
  private showLantern(): void {
    const lantern = new Sprite(image('lantern'));
    this.place(lantern, lantern.width / 2 - boostersBeforeStyle.badge.offset, lantern.height / 2 - 18);
    lantern.zOrder = 1;
    lantern.setScale(0);
    lantern.runAction(sequence(delay(1.1), ease(scaleTo(0.2, 1), backOut)));
  }

  private place(node: Node, x: number, y: number): void {
    node.setAnchorPoint(0.5, 0.5);
    node.setPosition(x, y);
    this.addChild(node);
  }
}
