import { type ByMode, forMode, type Node } from '../../../engine';
import { addFonts } from '../../../framework/core/styles/addFonts';
import { COLORS } from '../../../framework/core/styles/COLORS';
import { DECORATORS } from '../../../framework/core/styles/DECORATORS';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { styleTable } from '../../../framework/core/styles/styles';
import { UseGoldButton } from '../../../framework/store/views/UseGoldButton';
import { Button } from '../../../framework/ui/buttons/Button';
import { TOP_TO_BOTTOM } from '../../../framework/ui/layout/arrangeWithMargins';
import { Layout } from '../../../framework/ui/layout/Layout';
import { createPlate } from '../../../framework/ui/sprites/createPlate';
import { createScale9Sprite } from '../../../framework/ui/sprites/createScale9Sprite';
import { createParagraph } from '../../../framework/ui/text/createParagraph';
import { generateOnlyText } from '../../../framework/ui/text/generateOnlyText';
import { generateTTFText } from '../../../framework/ui/text/generateTTFText';
import type { LabelTTF } from '../../../framework/ui/text/LabelTTF';
import { matchFontSizes } from '../../../framework/ui/text/matchFontSizes';
import { Window } from '../../../framework/ui/window/Window';
import { windowSizes } from '../../../framework/ui/window/windowSizes';
import { FRUIT_STAGE } from '../../model/components/Fruit';
import { getGame } from '../../model/Game';
import type { Ingredients } from '../../model/Harvested';
import { getStillUnitImage } from '../units/getUnitImage';

addFonts({
  BUYINGREDIENTSWINDOW_AMOUNT: {
    size: 60,
    color: COLORS.LIGHT_TEXT_COLOR,
    stroke: DECORATORS.LIGHT_TEXT_STROKE,
    shadow: DECORATORS.LIGHT_TEXT_SHADOW,
  },
});

/** In rubies, for one fruit of any kind. */
const PRICE = 3;

export const buyIngredientsStyle = styleTable('BuyIngredientsWindow', {
  margin: 40,
  padding: { x: 50, top: 110 },
  tiles: { margins: [22, 60, 60] as ByMode<number> },
  /** The plate with the amount is wider than the tile. */
  tile: { widths: [248, 280, 280] as ByMode<number>, height: 450 },
  // Heights are offsets from the tile's centre.
  fruit: { y: 40, scale: 1.6 },
  name: { y: 170, paddingX: 8 },
  amount: { y: -150, overhang: 4, height: 115 },
});

/** Sells the missing ingredients of an order for rubies. */
export class BuyIngredientsWindow extends Window {
  constructor(
    private readonly ingredients: Ingredients,
    private readonly whenClosed: () => void,
  ) {
    super();
  }

  protected override onWindowLoaded(): void {
    super.onWindowLoaded({
      name: 'BuyIngredientsWindow',
      title: 'messages:BuyIngredientsWindow.title',
      content: () => this.createContent(),
      adjustToContent: true,
      buttons: [this.createButton()],
      onClose: this.whenClosed,
    });
  }

  private createContent(): Node {
    const { margin, padding, tiles } = buyIngredientsStyle;
    const names = Object.keys(this.ingredients).map(createName);
    matchFontSizes(names);
    const cards = Object.entries(this.ingredients).map(([code, amount], index) =>
      createTile(code, amount, names[index]!),
    );
    const row = new Layout(cards, { margin: forMode(tiles.margins) });
    const width = forMode(windowSizes.contentWidth);
    const question = createParagraph('messages:BuyIngredientsWindow.text', FONTS.DARK_TEXT!, { width });
    return new Layout([row, question], { direction: TOP_TO_BOTTOM, margin, padding });
  }

  private createButton(): Node {
    const amounts = Object.values(this.ingredients);
    const sale = {
      price: PRICE * amounts.reduce((sum, amount) => sum + amount, 0),
      button_images: Button.Images.button_green,
      eventName: 'buy_ingredients_ruby',
      onClicked: () => {
        getGame().harvested.addList(this.ingredients);
        this.close();
      },
    };
    return new UseGoldButton(sale);
  }
}

function createName(code: string): LabelTTF {
  const { tile, name: style } = buyIngredientsStyle;
  const name = generateOnlyText(getGame().unitsLibrary.getUnitName({ code, stage: FRUIT_STAGE }), FONTS.DARK_TEXT!);
  name.fitTo(forMode(tile.widths) - 2 * style.paddingX);
  return name;
}

function createTile(code: string, amount: number, name: Node): Node {
  const { tile, fruit, name: nameStyle, amount: plateStyle } = buyIngredientsStyle;
  const width = forMode(tile.widths);
  const background = createPlate('@main#frame#tile_bg_png', { width, height: tile.height });
  const image = getStillUnitImage({ code, stage: FRUIT_STAGE });
  image.setScale(fruit.scale);
  const plate = createScale9Sprite('@main#frame#tile_amount_png');
  plate.setContentSize(width + 2 * plateStyle.overhang, plateStyle.height);
  const text = generateTTFText(`x${amount}`, FONTS.BUYINGREDIENTSWINDOW_AMOUNT!);
  plate.put(text);
  for (const [node, { y }] of [
    [image, fruit],
    [name, nameStyle],
    [plate, plateStyle],
  ] as const) {
    node.setPositionRound(width / 2, tile.height / 2 + y);
    background.addChild(node);
  }
  return background;
}
