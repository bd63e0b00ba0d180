/*
 * Builds a window with one box per entry of `Barrel.ITEMS` and a paragraph below them. The
 * screen's mode picks the arrangement: `forMode` takes one entry from each three-part tuple when
 * the content is created. Taps on a box go to `showItemAds` of the barrel that the window was
 * constructed with; the window itself grants no units and charges no price. It closes when that
 * barrel emits `collect`.
 */
import { forMode, type Node, type Size, Sprite } from '../../../engine';
import { addFonts } from '../../../framework/core/styles/addFonts';
import { COLORS } from '../../../framework/core/styles/COLORS';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { styleTable } from '../../../framework/core/styles/styles';
import { Button } from '../../../framework/ui/buttons/Button';
import { type Direction, HORIZONTAL, TOP_TO_BOTTOM } from '../../../framework/ui/layout/arrangeWithMargins';
import { createBox } from '../../../framework/ui/layout/createBox';
import { Layout } from '../../../framework/ui/layout/Layout';
import { onClick } from '../../../framework/ui/pointer';
import { createPlate } from '../../../framework/ui/sprites/createPlate';
import { createParagraph } from '../../../framework/ui/text/createParagraph';
import { generateTTFText } from '../../../framework/ui/text/generateTTFText';
import { Window } from '../../../framework/ui/window/Window';
import { windowSizes } from '../../../framework/ui/window/windowSizes';
import { getGame } from '../../model/Game';
import { Barrel, type BarrelItem } from '../../progression/barrel/Barrel';
import { UnitOnCell } from '../units/UnitOnCell';

// Runs when the module loads, so the font exists before `createItem` reads it from `FONTS` with a
// non-null assertion.
addFonts({
  BARREL_ADS_AMOUNT: { size: 60, name: 'nostroke', color: COLORS.WHITE },
});

/** Places of an item's parts, as offsets from its centre. */
interface ItemStyle extends Size {
  tile: Size & { y: number };
  icon: { x: number; y: number; scale: number };
  strip: Size & { x: number; y: number };
  title: Size & { x: number; y: number };
  button: Size & { x: number; y: number };
}

/**
 * The offsets fit the 700 high box, whose edges are at 350 and -350. The tile covers 70 ± 280, so
 * -210 to 350; the button covers -290 ± 57.5, so its top at -232.5 stays just below the tile.
 * Changing one height means checking its neighbours.
 */
const tall: ItemStyle = {
  width: 390,
  height: 700,
  tile: { width: 350, height: 560, y: 70 },
  icon: { x: 0, y: 175, scale: 1.5 },
  strip: { width: 390, height: 115, x: 0, y: -60 },
  title: { width: 330, height: 82, x: 0, y: -162 },
  button: { width: 350, height: 115, x: 0, y: -290 },
};
/** On upright screens the items stand below each other. */
const flat: ItemStyle = {
  width: 780,
  height: 340,
  tile: { width: 780, height: 340, y: 0 },
  icon: { x: -220, y: 35, scale: 1.35 },
  strip: { width: 280, height: 84, x: -220, y: -112 },
  title: { width: 400, height: 110, x: 160, y: 80 },
  button: { width: 390, height: 115, x: 160, y: -60 },
};

/**
 * The tuples share one order, with upright screens first, so `directions`, `items` and
 * `itemsMargins` must change together: the first entry stacks `flat` boxes 24 apart, the others
 * set `tall` ones side by side, 45 apart.
 */
export const barrelAdsWindowStyle = styleTable('BarrelAdsWindow', {
  directions: [TOP_TO_BOTTOM, HORIZONTAL, HORIZONTAL] as [Direction, Direction, Direction],
  items: [flat, tall, tall] as [ItemStyle, ItemStyle, ItemStyle],
  itemsMargins: [24, 45, 45] as [number, number, number],
  contentMargin: 30,
  contentPadding: { x: 50, top: 110, bottom: 75 },
  button: { margin: 14, priceMargin: 6, iconScale: 0.7, advertScale: 0.95 },
});

/**
 * `createPrice` indexes this by the price's currency, so a further currency needs an entry here.
 * The frames belong to the bundle named in `listBundles`.
 */
const priceIcons = { coins: '@reward_icons#frame#shop_coin_png', gold: '@reward_icons#frame#shop_gold_png' };

/** Lists the items of a barrel, each for an advert and some also for a price. */
export class BarrelAdsWindow extends Window {
  constructor(private readonly barrel: Barrel) {
    super();
  }

  protected override listBundles(): string[] {
    return ['reward_icons'];
  }

  protected override onWindowLoaded(): void {
    super.onWindowLoaded({
      name: 'barreladswindow',
      title: 'messages:BarrelAdsWindow.title',
      // Passed as a function, so the styles for the screen's mode are read only when the content
      // is asked for.
      content: () => this.createContent(),
      adjustToContent: true,
    });
    // The tap handlers never close the window; only this event does, so it stays open until the
    // units are collected.
    this.barrel.on('collect', () => this.close(), this);
  }

  private createContent(): Node {
    const { directions, itemsMargins, contentMargin, contentPadding } = barrelAdsWindowStyle;
    const items = new Layout(
      Barrel.ITEMS.map((item) => this.createItem(item)),
      { direction: forMode(directions), margin: forMode(itemsMargins) },
    );
    const width = forMode(windowSizes.contentWidth);
    const text = createParagraph('messages:BarrelAdsWindow.subTitle', FONTS.DARK_TEXT!, { width });
    return new Layout([items, text], { direction: TOP_TO_BOTTOM, margin: contentMargin, padding: contentPadding });
  }

  private createItem(item: BarrelItem): Node {
    const style = forMode(barrelAdsWindowStyle.items);
    const { unit, amount } = item;
    const node = createBox(style);

    const tile = createPlate('@main#frame#tile_bg_png', style.tile);
    // The tile does the same as the button, which in the `tall` style lies outside the tile.
    onClick(tile, () => this.barrel.showItemAds(item));
    node.put(tile, style.tile);
    node.put(new UnitOnCell(unit, { scale: style.icon.scale, shining: true }), style.icon);
    const strip = createPlate('@main#frame#tile_amount_png', style.strip);
    const count = generateTTFText(`x${amount}`, FONTS.BARREL_ADS_AMOUNT!);
    strip.put(count);
    node.put(strip, style.strip);
    const title = createParagraph(getGame().unitsLibrary.getUnitName(unit), FONTS.DARK_TEXT!, style.title);
    node.put(title, style.title);
    node.put(this.createItemButton(item, style.button), style.button);
    return node;
  }

  private createItemButton(item: BarrelItem, { width, height }: Size): Button {
    const { margin, priceMargin, advertScale } = barrelAdsWindowStyle.button;
    const font = FONTS.BUTTON_TEXT!;
    const advert = new Sprite('@shared#frame#adicon_png');
    advert.setScale(advertScale);
    // An item with a price shows amount, currency icon, "+" and advert icon; one without shows the
    // free label and advert icon. The click handler is the same for both and passes on just the
    // item.
    const content = item.price
      ? [createPrice(item.price, priceMargin), generateTTFText('+', font), advert]
      : [generateTTFText('messages:FREE', font), advert];
    return new Button({
      width,
      height,
      button_images: Button.Images.button_blue,
      content: new Layout(content, { margin }),
      onClicked: () => this.barrel.showItemAds(item),
    });
  }
}

/**
 * Needs an existing price, so the caller checks `item.price` first. The small margin, 6 against 14
 * between the button's other parts, keeps amount and icon together as one group.
 */
function createPrice({ currency, amount }: NonNullable<BarrelItem['price']>, margin: number): Node {
  const icon = new Sprite(priceIcons[currency]);
  icon.setScale(barrelAdsWindowStyle.button.iconScale);
  return new Layout([generateTTFText(amount, FONTS.BUTTON_TEXT!), icon], { margin });
}
