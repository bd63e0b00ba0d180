import { Sprite } from '../../../engine';
import { addFonts } from '../../core/styles/addFonts';
import { COLORS } from '../../core/styles/COLORS';
import { FONTS } from '../../core/styles/FONTS';
import { styleTable } from '../../core/styles/styles';
import { applyHover } from '../../ui/pointer/applyHover';
import { onClick } from '../../ui/pointer/onClick';
import { generateOnlyText } from '../../ui/text/generateOnlyText';
import { TileModel } from '../tiles/TileModel';
import { ProductTile } from './ProductTile';
import { shopFrame } from './showAvailable';

addFonts({ SHOP_MORE_TEXT: { size: 40, color: COLORS.COLOR_BROWN } });

export const moreTileStyle = styleTable('MoreTile', {
  width: 240,
  height: 350,
  text: { y: 245, width: 190, height: 130 },
  icon: { y: 115 },
});

/** Stands for the tiles that a shop has no space for, and opens the whole shop. */
export class MoreTile extends ProductTile {
  constructor(onClicked: () => void) {
    super(new TileModel({}), moreTileStyle);
    const { text, icon } = moreTileStyle;
    const caption = generateOnlyText('messages:ShopWindow.showMore', FONTS.SHOP_MORE_TEXT!);
    caption.setDimensions(text.width);
    caption.setHorizontalAlignment('center');
    caption.fitTo(text.width, text.height);
    const image = new Sprite(shopFrame('more_button_png'));
    this.putAt(caption, text.y);
    this.putAt(image, icon.y);
    applyHover(image);
    onClick(this, onClicked, { useInteractiveScale: true });
  }

  isSmall(): boolean {
    return true;
  }
}
