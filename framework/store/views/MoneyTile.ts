import { type ByMode, forMode, Node, type Placement, type Size, Sprite, scaleTo, sequence } from '../../../engine';
import type { FontStyle } from '../../core/styles/FontStyle';
import { fitToBox } from '../../ui/layout/fitToBox';
import { onClick } from '../../ui/pointer/onClick';
import type { MoneyTileModel } from '../tiles/MoneyTileModel';
import { addSparkles } from './addSparkles';
import { ProductTile } from './ProductTile';
import { shopFrame } from './showAvailable';
import { TileBadge } from './TileBadge';
import { TileButton } from './TileButton';
import { TileRewardsBlock } from './TileRewardsBlock';

/** `y` is the distance from the tile's lower edge to a part's centre. */
export interface MoneyTileStyle extends Size {
  /** Scale by the screen's shape. */
  scale: ByMode<number>;
  icon: Size & { y: number };
  rewards: Size & { y: number };
  button: Size & { y: number };
  badge: Placement;
}

interface MoneyTileOptions {
  style: MoneyTileStyle;
  rewardsFont: FontStyle;
  small: boolean;
  onClicked: (tileModel: MoneyTileModel) => void;
}

/** Base of the tiles of products for money: image, rewards and price. Pressing a tile anywhere buys the product. */
export abstract class MoneyTile extends ProductTile<MoneyTileModel> {
  private readonly button = new Node();

  constructor(
    tileModel: MoneyTileModel,
    private readonly moneyOptions: MoneyTileOptions,
  ) {
    const { style, rewardsFont: font, onClicked } = moneyOptions;
    super(tileModel, style);
    const icon = new Sprite(shopFrame(tileModel.getIcon()));
    fitToBox(icon, style.icon);
    this.putAt(icon, style.icon.y);
    addSparkles(icon);
    this.putAt(new TileRewardsBlock(tileModel.getReward(), { ...style.rewards, font }), style.rewards.y);
    const seal = tileModel.getSeal();
    if (seal) {
      this.tileBadge = new TileBadge({ ...seal, place: style.badge });
      this.addChild(this.tileBadge, 2);
    }
    this.addChild(this.button);
    this.createButton();
    tileModel.onChangeDescription = this.createListener(() => this.pulse(this.createButton()));
    onClick(this, () => onClicked(tileModel), { useInteractiveScale: true });
    this.setScale(forMode(style.scale));
  }

  isSmall(): boolean {
    return this.moneyOptions.small;
  }

  private createButton(): TileButton {
    const { style, small, onClicked } = this.moneyOptions;
    const { width, height, y } = style.button;
    this.button.removeAllChildren();
    const button = new TileButton(this.tileModel, {
      onClicked: () => onClicked(this.tileModel),
      image: 'small_shop_button',
      small,
      width,
      height,
    });
    this.putAt(button, y, this.button);
    return button;
  }

  /** Enlarges the button for a moment, when one more ad was counted. */
  private pulse({ content }: TileButton): void {
    const { scaleX: scale } = content!;
    content!.runAction(sequence(scaleTo(0.2, 1.5 * scale), scaleTo(0.2, scale)));
  }
}
