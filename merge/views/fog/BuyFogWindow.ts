import { type ByMode, forMode, type Node, type Point } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { styleTable } from '../../../framework/core/styles/styles';
import { createPrice } from '../../../framework/store/views/UseGoldButton';
import { Button } from '../../../framework/ui/buttons/Button';
import { TOP_TO_BOTTOM } from '../../../framework/ui/layout/arrangeWithMargins';
import { Layout } from '../../../framework/ui/layout/Layout';
import { Spine } from '../../../framework/ui/spine/Spine';
import { createPlate } from '../../../framework/ui/sprites/createPlate';
import { createParagraph } from '../../../framework/ui/text/createParagraph';
import { generateTTFText } from '../../../framework/ui/text/generateTTFText';
import { Window } from '../../../framework/ui/window/Window';
import { windowSizes } from '../../../framework/ui/window/windowSizes';
import type { FogBlock } from '../../progression/fog/FogBlock';
import { WindowPerson } from '../WindowPerson';

export const buyFogWindowStyle = styleTable('BuyFogWindow', {
  margin: 30,
  padding: { x: 20, top: 20 },
  textHeight: 260,
  // Positions relative to the middle of the panel.
  panels: [
    { height: 720, image: { x: 0, y: 140, scale: 1.3 }, offer: { x: 0, y: -225 } },
    { height: 430, image: { x: -240, y: 0, scale: 1 }, offer: { x: 250, y: 10 } },
    { height: 430, image: { x: -240, y: 0, scale: 1 }, offer: { x: 250, y: 10 } },
  ] as ByMode<{ height: number; image: Point & { scale: number }; offer: Point }>,
  offerMargin: 20,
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
    const { contentOffsetY, seller } = buyFogWindowStyle;
    super.onWindowLoaded({
      name: 'BuyFogWindow',
      title: `messages:${block.id}.name`,
      content: () => this.createContent(),
      contentOffsetY,
      closeButtonDelay: 1,
    });
    const person = new WindowPerson(seller);
    this.addChild(person, 1);
    person.changePerson({ json: '@dialogues#json#seller_json', idle: 'special_offer' });
  }

  private createContent(): Node {
    const { textHeight, margin, padding } = buyFogWindowStyle;
    const { id, tiles } = this.block;
    const box = { width: forMode(windowSizes.contentWidth), height: textHeight };
    const text = createParagraph(`messages:${id}.text`, FONTS.WINDOW_TEXT!, box, { tiles: tiles.length });
    return new Layout([text, this.createPanel(box.width)], { direction: TOP_TO_BOTTOM, margin, padding });
  }

  /** Creates the panel with the island's contents and the price. */
  private createPanel(width: number): Node {
    const { id } = this.block;
    const { panels, offerMargin } = buyFogWindowStyle;
    const { height, image, offer } = forMode(panels);
    const panel = createPlate('@buyfogwindow#frame#button_block', { width, height });
    const island = new Spine('@buyfogwindow#json#island_items_json');
    island.setSkin(id);
    island.setIdle('animation');
    island.setScale(image.scale);
    const caption = generateTTFText('messages:moneyFog.buyNow', FONTS.DARK_TEXT!);
    caption.fitTo(windowSizes.button.width);
    const sale = new Layout([caption, this.createButton()], { direction: TOP_TO_BOTTOM, margin: offerMargin });
    for (const [node, { x, y }] of [
      [island, image],
      [sale, offer],
    ] as const) {
      node.setPosition(width / 2 + x, height / 2 + y);
      panel.addChild(node);
    }
    return panel;
  }

  private createButton(): Node {
    return new Button({
      ...windowSizes.button,
      button_images: Button.Images.button_green,
      content: createPrice(this.block.getOpenPrice()),
      onClicked: () => {
        if (this.block.buy()) this.close();
      },
    });
  }
}
