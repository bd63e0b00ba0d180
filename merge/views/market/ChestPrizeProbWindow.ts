import { type ByMode, forMode, type Node, type Size } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import type { FontStyle } from '../../../framework/core/styles/FontStyle';
import { styleTable } from '../../../framework/core/styles/styles';
import { TOP_TO_BOTTOM } from '../../../framework/ui/layout/arrangeWithMargins';
import { fitToBox } from '../../../framework/ui/layout/fitToBox';
import { GridLayout } from '../../../framework/ui/layout/GridLayout';
import { Layout } from '../../../framework/ui/layout/Layout';
import { ScrollView } from '../../../framework/ui/scroll/ScrollView';
import { createPlate } from '../../../framework/ui/sprites/createPlate';
import { createParagraph } from '../../../framework/ui/text/createParagraph';
import { generateOnlyText } from '../../../framework/ui/text/generateOnlyText';
import { generateTTFText } from '../../../framework/ui/text/generateTTFText';
import { placePercentSign } from '../../../framework/ui/text/placePercentSign';
import { Window } from '../../../framework/ui/window/Window';
import { Chest } from '../../model/components/Chest';
import { getGame } from '../../model/Game';
import type { UnitKind } from '../../model/UnitRecord';
import { getStillUnitImage } from '../units/getUnitImage';
import { UnitOnCell } from '../units/UnitOnCell';

export const chestPrizeProbWindowStyle = styleTable('ChestPrizeProbWindow', {
  margin: 30,
  padding: { x: 45, top: 90, bottom: 60 },
  chest: { scale: 1.6 },
  /** The height cuts through a row when not all prizes fit, so that players see that the list scrolls. */
  shelf: [
    { width: 788, height: 650, columns: 3 },
    { width: 1160, height: 540, columns: 5 },
    { width: 1620, height: 540, columns: 7 },
  ] as ByMode<Size & { columns: number }>,
  prizes: { margin: { x: 14, y: 14 } },
  /** Width and height of a prize's tile. */
  sizes: [253, 216, 216] as ByMode<number>,
  prize: { imageFraction: 0.62, maxScale: 1.9, dy: 18, chance: { right: 12, y: 28 } },
});

/** Lists a chest's possible prizes with their probabilities. */
export class ChestPrizeProbWindow extends Window {
  constructor(private readonly chest: UnitKind) {
    super();
  }

  protected override onWindowLoaded(): void {
    super.onWindowLoaded({
      name: 'ChestPrizeProbWindow',
      title: getGame().unitsLibrary.getUnitName(this.chest),
      content: () => this.createContent(),
      adjustToContent: true,
      foreground: '@windows#frame#window_foreground_png',
    });
  }

  private createContent(): Node {
    const { margin, padding, chest, shelf } = chestPrizeProbWindowStyle;
    const { minAmount: min, maxAmount: max, types } = Chest.ListPrizeProb(this.chest);
    const { width } = forMode(shelf);
    const write = (key: string, font: FontStyle, values?: object) => {
      const text = generateOnlyText(key, font, { ...values });
      text.fitTo(width);
      return text;
    };
    return new Layout(
      [
        new UnitOnCell(this.chest, { scale: chest.scale, shining: true }),
        write('messages:ChestContainAmount', FONTS.WINDOW_TEXT!, { min, max }),
        createShelf(types.map(createPrize)),
        createParagraph('messages:ChestContainSameItems', FONTS.WINDOW_SMALL_TEXT!, { width }),
      ],
      { direction: TOP_TO_BOTTOM, margin, padding },
    );
  }
}

function createShelf(prizes: Node[]): Node {
  const { shelf, prizes: style } = chestPrizeProbWindowStyle;
  const { width, height, columns } = forMode(shelf);
  const grid = new GridLayout(prizes, { ...style, columns });
  grid.setAnchorPoint2();
  if (grid.width <= width && grid.height <= height) return grid;
  const scroll = new ScrollView(grid, { scrollBarEnabled: false });
  scroll.setContentSize(Math.min(width, grid.width), Math.min(height, grid.height));
  scroll.scrollToDefault();
  return scroll;
}

function createPrize({ prob, ...unit }: UnitKind & { prob: number }): Node {
  const { imageFraction, maxScale, dy, chance } = chestPrizeProbWindowStyle.prize;
  const size = forMode(chestPrizeProbWindowStyle.sizes);
  const prize = createPlate('@main#frame#chance_bg', { width: size, height: size });
  const image = getStillUnitImage(unit);
  image.setAnchorPoint2();
  fitToBox(image, { width: imageFraction * size, height: imageFraction * size, maxScale });
  image.setPosition(size / 2, size / 2 + dy);
  prize.addChild(image);
  const text = generateTTFText(placePercentSign(`${prob}%`), FONTS.UNIT_PROB!);
  text.fitTo(size - 2 * chance.right);
  text.setAnchorPoint(1, 0.5);
  text.setPosition(size - chance.right, chance.y);
  prize.addChild(text);
  return prize;
}
