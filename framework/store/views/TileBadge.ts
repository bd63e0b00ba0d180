import { type Placement, Sprite } from '../../../engine';
import { splitHalfByWord } from '../../core/splitHalfByWord';
import { addFonts } from '../../core/styles/addFonts';
import { FONTS } from '../../core/styles/FONTS';
import { styleTable } from '../../core/styles/styles';
import { TOP_TO_BOTTOM } from '../../ui/layout/arrangeWithMargins';
import { fitToBox } from '../../ui/layout/fitToBox';
import { Layout } from '../../ui/layout/Layout';
import { generateTTFText } from '../../ui/text/generateTTFText';
import { getLocalizedText } from '../../ui/text/getLocalizedText';
import { placePercentSign } from '../../ui/text/placePercentSign';
import { shopFrame, showAvailable } from './showAvailable';

addFonts({
  TILE_SHOP_BADGE_TEXT: { size: 30 },
  TILE_SHOP_BADGE_AMOUNT_TEXT: { size: 44 },
});

export const tileBadgeStyle = styleTable('TileBadge', {
  /** Fraction of the image that the text may fill. */
  fraction: 0.66,
  scale: 1,
  margin: -4,
});

interface BadgeOptions {
  image: string;
  text: string;
  /** Shown above the text, in a larger font. */
  amount?: string;
  place: Placement;
}

/** Badge at a tile's corner. */
export class TileBadge extends Sprite {
  constructor(private readonly options: BadgeOptions) {
    super(shopFrame(options.image));
    const { text, amount, place } = options;
    const { fraction, margin, scale } = tileBadgeStyle;
    const words = splitHalfByWord(getLocalizedText(text));
    const lines = [
      amount === undefined ? undefined : generateTTFText(placePercentSign(amount), FONTS.TILE_SHOP_BADGE_AMOUNT_TEXT!),
      ...words.map((line) => generateTTFText(line, FONTS.TILE_SHOP_BADGE_TEXT!)),
    ];
    const content = new Layout(lines, { direction: TOP_TO_BOTTOM, margin });
    fitToBox(content, { width: this.width * fraction, height: this.height * fraction });
    content.setPositionRound(this.width / 2, this.height / 2);
    this.addChild(content);
    this.setScale(scale);
    this.setPositionRound(place);
  }

  setEnabled(isEnabled: boolean): void {
    showAvailable(this, this.options.image, isEnabled);
  }
}
