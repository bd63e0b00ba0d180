import { type Node, Sprite } from '../../../engine';
import { addFonts } from '../../../framework/core/styles/addFonts';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { styleTable } from '../../../framework/core/styles/styles';
import { quarvel } from '../../../framework/quarvel';
import { Button } from '../../../framework/ui/buttons/Button';
import { TOP_TO_BOTTOM } from '../../../framework/ui/layout/arrangeWithMargins';
import { Layout } from '../../../framework/ui/layout/Layout';
import { Spine } from '../../../framework/ui/spine/Spine';
import { createScale9Sprite } from '../../../framework/ui/sprites/createScale9Sprite';
import { generateOnlyText } from '../../../framework/ui/text/generateOnlyText';
import { generateTTFText } from '../../../framework/ui/text/generateTTFText';
import { Window } from '../../../framework/ui/window/Window';
import type { FogBlock } from '../../progression/fog/FogBlock';
import { fonts } from '../../styles/fonts';
import { WindowPerson } from '../WindowPerson';

addFonts({
  BUY_FOG_WINDOW_BUY_NOW_TEXT: { ...fonts.DARK_TEXT, size: 55 },
  BUY_FOG_WINDOW_BUTTON_TEXT: { ...fonts.BUTTON_TEXT, size: 70, name: 'default' },
});

export const buyFogWindowStyle = styleTable('BuyFogWindow', {
  margin: 30,
  padding: { x: 20, top: 20 },
  text: { width: 1000, height: 220 },
  panel: { width: 1020, height: 430 },
  // Positions relative to the middle of the panel.
  picture: { x: -240, y: 0 },
  offer: { x: 270, y: 10, margin: 24 },
  button: { width: 330, height: 120, iconMargin: 10 },
  contentOffsetY: -20,
  seller: { x: { align: 'center' as const, dx: -925 }, y: 0, scale: 1.2 },
});

/** Sells a fogged island for gold. */
export class BuyFogWindow extends Window {
  constructor(private readonly block: FogBlock) {
    super();
  }

  protected override listBundles(): string[] {
    return ['buyfogwindow', 'dialogues'];
  }

  protected override onWindowLoaded(): void {
    const { block } = this;
    const { text: style, margin, padding, contentOffsetY, seller } = buyFogWindowStyle;
    const text = generateOnlyText(`messages:${block.id}.text`, FONTS.WINDOW_TEXT!, { tiles: block.tiles.length });
    text.setDimensions(style.width);
    text.setHorizontalAlignment('center');
    text.fitTo(style.width, style.height);
    super.onWindowLoaded({
      name: 'BuyFogWindow',
      title: `messages:${block.id}.name`,
      content: new Layout([text, this.createPanel()], { direction: TOP_TO_BOTTOM, margin, padding }),
      contentOffsetY,
      closeButtonDelay: 1,
    });
    const person = new WindowPerson(seller);
    this.addChild(person, 1);
    person.changePerson({ json: '@dialogues#json#seller_json', idle: 'special_offer' });
    quarvel.audio.playSound('@main#url#window_effect');
  }

  /** Creates the panel with the island's contents and the price. */
  private createPanel(): Node {
    const { panel: size, picture, offer } = buyFogWindowStyle;
    const panel = createScale9Sprite('@buyfogwindow#frame#button_block');
    panel.setContentSize(size.width, size.height);
    const island = new Spine('@buyfogwindow#json#island_items_json');
    island.setIdle('animation');
    const caption = generateTTFText('messages:moneyFog.buyNow', FONTS.BUY_FOG_WINDOW_BUY_NOW_TEXT!);
    caption.fitTo(buyFogWindowStyle.button.width);
    const sale = new Layout([caption, this.createButton()], { direction: TOP_TO_BOTTOM, margin: offer.margin });
    for (const [node, { x, y }] of [
      [island, picture],
      [sale, offer],
    ] as const) {
      node.setPosition(size.width / 2 + x, size.height / 2 + y);
      panel.addChild(node);
    }
    return panel;
  }

  private createButton(): Node {
    const { width, height, iconMargin } = buyFogWindowStyle.button;
    const ruby = new Sprite('@reward_icons#frame#gold_small_png');
    const price = generateTTFText(this.block.getOpenPrice(), FONTS.BUY_FOG_WINDOW_BUTTON_TEXT!);
    return new Button({
      width,
      height,
      button_images: Button.Images.button_green,
      content: new Layout([ruby, price], { margin: iconMargin }),
      onClicked: () => {
        if (this.block.buy()) this.close();
      },
    });
  }
}
