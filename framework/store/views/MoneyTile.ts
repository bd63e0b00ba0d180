import { type ByMode, forMode, type Placement, type Size, Sprite } from '../../../engine';
import type { FontStyle } from '../../core/styles/FontStyle';
import { overrideStyles } from '../../core/styles/overrideStyles';
import type { StylePatch } from '../../core/styles/styles';
import { fitToBox } from '../../ui/layout/fitToBox';
import type { MoneyTileModel } from '../tiles/MoneyTileModel';
import type { TileModel } from '../tiles/TileModel';
import { addSparkles } from './addSparkles';
import { ProductTile } from './ProductTile';
import { shopFrame } from './showAvailable';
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

export interface MoneyTileOptions {
  /** Missing for a tile that only illustrates its product: it has no button. */
  onClicked?: (tileModel: TileModel) => void;
  /** Size of the tile; by default the best seller is large. */
  size?: 'small' | 'large';
  /** Leaves out the name of a pack. */
  noTitle?: boolean;
  /** Leaves out the stripe behind the rewards. */
  rewardsBlockNoBg?: boolean;
  /** Changes of the tile's style table. */
  styles?: StylePatch<MoneyTileStyle>;
}

interface Look {
  style: MoneyTileStyle;
  rewardsFont: FontStyle;
  small: boolean;
}

/** Base of the tiles of products for money: image, rewards and price. */
export abstract class MoneyTile extends ProductTile<MoneyTileModel> {
  private readonly small: boolean;

  constructor(tileModel: MoneyTileModel, options: MoneyTileOptions, { rewardsFont: font, small, ...look }: Look) {
    const { onClicked, styles = {}, rewardsBlockNoBg: noBg } = options;
    const style: MoneyTileStyle = overrideStyles(look.style, styles, { copy: true });
    super(tileModel, style);
    this.small = small;
    const icon = new Sprite(shopFrame(tileModel.getIcon()));
    fitToBox(icon, style.icon);
    this.putAt(icon, style.icon.y);
    addSparkles(icon);
    this.putAt(new TileRewardsBlock(tileModel.getReward(), { ...style.rewards, font, noBg }), style.rewards.y);
    this.addBadge(style.badge);
    if (onClicked) {
      const show = () => this.showButton({ ...style.button, onClicked, small, image: 'small_shop_button' });
      tileModel.onChangeDescription = this.createListener(show);
      show();
    }
    this.setScale(forMode(style.scale));
  }

  isSmall(): boolean {
    return this.small;
  }
}
