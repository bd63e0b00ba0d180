import { type ByMode, forMode, type Node, type Placement, type Size, Sprite } from '../../../engine';
import { gameHas } from '../../core/config/features';
import { FONTS } from '../../core/styles/FONTS';
import { styleTable } from '../../core/styles/styles';
import { TOP_TO_BOTTOM } from '../../ui/layout/arrangeWithMargins';
import { Layout } from '../../ui/layout/Layout';
import { createPicture, listPictureBundles, type PictureStyle } from '../../ui/spine/createPicture';
import { createParagraph } from '../../ui/text/createParagraph';
import { Window } from '../../ui/window/Window';
import { windowSizes } from '../../ui/window/windowSizes';
import { findMoneyProduct } from '../MoneyProducts';
import { MoneyButton } from '../views/MoneyButton';

export const tempGoodFinishWindowStyle = styleTable('TempGoodFinishWindow', {
  picture: { json: '@temp_good_finish_window#json#lives_json', idle: 'no_life' } as PictureStyle,
  /** Places of further pictures in the content: the icon of unlimited lives, and a sad hero. */
  goodIcon: undefined as ByMode<Placement> | undefined,
  hero: undefined as (PictureStyle & { place: ByMode<Placement> }) | undefined,
  margin: 20,
  padding: { x: 40, top: 30 },
  /** Replaces the usual size of the button. */
  button: {} as Partial<Size>,
});

/** Offers unlimited energy, or lives, again after it has run out. */
export class TempGoodFinishWindow extends Window {
  protected override listBundles(): string[] {
    return ['temp_good_finish_window', ...listPictureBundles(tempGoodFinishWindowStyle.hero)];
  }

  protected override onWindowLoaded(): void {
    super.onWindowLoaded({
      name: 'tempgoodsfinishwindow',
      title: 'messages:TempGoodsFinishWindow.title',
      sound: '@temp_good_finish_window#url#lives_effect',
      content: () => this.createContent(),
      buttons: [
        new MoneyButton(findMoneyProduct('unlimitedLives')!, {
          ...windowSizes.button,
          ...tempGoodFinishWindowStyle.button,
          onBought: () => this.closeIfOpen(),
        }),
      ],
    });
  }

  private createContent(): Node {
    const { picture, goodIcon, hero, margin, padding } = tempGoodFinishWindowStyle;
    const width = forMode(windowSizes.contentWidth);
    const text = 'messages:TempGoodsFinishWindow.unlimitedLivesText';
    const description = createParagraph(text, FONTS.WINDOW_TEXT!, { width });
    const heart = createPicture(gameHas('restingHeart') ? { ...picture, open: 'no_life', idle: 'idle' } : picture);
    const content = new Layout([heart, description], { direction: TOP_TO_BOTTOM, margin, padding });
    const icon = goodIcon && new Sprite('@reward_icons#frame#life_unlim');
    icon?.setPositionRound(goodIcon!);
    const figure = hero && createPicture({ idle: 'lose', ...hero });
    figure?.setPositionRound(hero!.place);
    for (const node of [icon, figure]) if (node) content.addChild(node);
    return content;
  }
}
