import { addFonts } from '../../core/styles/addFonts';
import { FONTS } from '../../core/styles/FONTS';
import type { FontStyle } from '../../core/styles/FontStyle';
import { styleTable } from '../../core/styles/styles';
import { Button, type ButtonSettings } from '../../ui/buttons/Button';
import type { ButtonImages } from '../../ui/buttons/ButtonLook';
import type { TileModel } from '../tiles/TileModel';
import { addLotteryBadge } from './addLotteryBadge';
import { ProductPriceView } from './ProductPriceView';
import { shopFrame } from './showAvailable';

const picturesOf = (name: string): Required<ButtonImages> => ({
  button_png: shopFrame(name),
  button_on_png: shopFrame(`${name}_on`),
  button_off_png: shopFrame(`${name}_off`),
});

addFonts({ SHOP_LARGE_TILE_BUTTON_TEXT: { size: 50 }, SHOP_SMALL_TILE_BUTTON_TEXT: { size: 36 } });

/** `sideRoom`: horizontal padding of the price, left and right together. */
const common = { sideRoom: 25 };
export const largeTileButtonStyle = styleTable('LargeTileButton', { ...common, width: 320, height: 110 });
export const smallTileButtonStyle = styleTable('SmallTileButton', { ...common, width: 205, height: 70 });

export interface TileButtonOptions
  extends Pick<ButtonSettings, 'width' | 'height' | 'button_images' | 'ignoreOnTouchMoved'> {
  onClicked: (tileModel: TileModel) => void;
  small?: boolean;
  /** Base name of the button's frames in the shop's bundle. */
  image?: string;
  font?: FontStyle;
  /** Scale of the price's icon. */
  scale?: number;
}

/** Buy button of a tile. Shows the price, or the reason why the product isn't available. */
export class TileButton extends Button {
  /** Tutorials that point at a tile press this button. */
  readonly forceTarget = true;

  constructor(tileModel: TileModel, { onClicked, small = false, image, scale, ...options }: TileButtonOptions) {
    const { sideRoom, ...size } = small ? smallTileButtonStyle : largeTileButtonStyle;
    const { width = size.width, height = size.height } = options;
    const { font = FONTS[small ? 'SHOP_SMALL_TILE_BUTTON_TEXT' : 'SHOP_LARGE_TILE_BUTTON_TEXT']! } = options;
    const createPrice = (price: string | number, icon?: string) =>
      new ProductPriceView(price, { font, icon, iconScale: scale, fitTo: { width: width - sideRoom, height } });
    const createCurrentPrice = () => {
      const price = tileModel.getCurrentPrice();
      return price === 0 ? createPrice('messages:FREE') : createPrice(price, tileModel.getPriceIcon());
    };
    const disabledPrice = tileModel.getDisabledPrice();
    super({
      button_images: picturesOf(image ?? (small ? 'small_shop_button' : 'feature_button')),
      ...options,
      width,
      height,
      content: createCurrentPrice(),
      contentOff: disabledPrice ? createPrice(disabledPrice) : createCurrentPrice(),
      disabled: !tileModel.isAvailable(),
      needsReading: Number(tileModel.getCurrentPrice()) > 0,
      onClicked: () => onClicked(tileModel),
    });
    if (tileModel.isInLottery()) addLotteryBadge(this, tileModel.getItemId());
  }
}
