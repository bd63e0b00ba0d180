import { forMode, type Node } from '../../../engine';
import { FONTS } from '../../core/styles/FONTS';
import { styleTable } from '../../core/styles/styles';
import { TOP_TO_BOTTOM } from '../../ui/layout/arrangeWithMargins';
import { Layout } from '../../ui/layout/Layout';
import { createPicture, type PictureStyle } from '../../ui/spine/createPicture';
import { createParagraph } from '../../ui/text/createParagraph';
import { Window } from '../../ui/window/Window';
import { windowSizes } from '../../ui/window/windowSizes';
import { findMoneyProduct } from '../MoneyProducts';
import { MoneyButton } from '../views/MoneyButton';

export const tempGoodFinishWindowStyle = styleTable('TempGoodFinishWindow', {
  picture: { image: '@temp_good_finish_window#frame#energy_over_png' } as PictureStyle,
  margin: 20,
  /** The bottom padding leaves space for the button. */
  padding: { x: 40, top: 30, bottom: 130 },
});

/** Offers unlimited energy, or lives, again after it has run out. */
export class TempGoodFinishWindow extends Window {
  protected override listBundles(): string[] {
    return ['temp_good_finish_window'];
  }

  protected override onWindowLoaded(): void {
    super.onWindowLoaded({
      name: 'tempgoodsfinishwindow',
      title: 'messages:TempGoodsFinishWindow.title',
      content: () => this.createContent(),
      buttons: [
        new MoneyButton(findMoneyProduct('unlimitedLives')!, { ...windowSizes.button, onBought: () => this.close() }),
      ],
    });
  }

  private createContent(): Node {
    const { picture, margin, padding } = tempGoodFinishWindowStyle;
    const width = forMode(windowSizes.contentWidth);
    const text = 'messages:TempGoodsFinishWindow.unlimitedLivesText';
    const description = createParagraph(text, FONTS.WINDOW_TEXT!, { width });
    return new Layout([createPicture(picture), description], { direction: TOP_TO_BOTTOM, margin, padding });
  }
}
