import {
  type ByMode,
  delay,
  fadeTo,
  forMode,
  Node,
  type Placement,
  type Size,
  Sprite,
  scaleTo,
  sequence,
} from '../../../engine';
import { addFonts } from '../../../framework/core/styles/addFonts';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { styleTable } from '../../../framework/core/styles/styles';
import { quarvel } from '../../../framework/quarvel';
import { UseGoldButton } from '../../../framework/store/views/UseGoldButton';
import { Button } from '../../../framework/ui/buttons/Button';
import { Layout } from '../../../framework/ui/layout/Layout';
import { Spine } from '../../../framework/ui/spine/Spine';
import { generateOnlyText } from '../../../framework/ui/text/generateOnlyText';
import { generateTTFText } from '../../../framework/ui/text/generateTTFText';
import { createUnframedStyle } from '../../../framework/ui/window/createUnframedStyle';
import { Window } from '../../../framework/ui/window/Window';
import { specialEnergyOffer } from '../../model/specialEnergyOffer';
import { fonts } from '../../styles/fonts';

addFonts({
  SPECIAL_ENERGY_OFFER_TITLE: { ...fonts.WINDOW_TITLE_TEXT, size: 96 },
  SPECIAL_ENERGY_OFFER_AMOUNT: { ...fonts.LIGHT_TEXT, size: 110 },
});

const center = (dx: number) => ({ align: 'center' as const, dx });
const bottom = (dy: number) => ({ align: 'bottom' as const, dy });

/** Positions are offsets from the content's centre, which upright screens raise to leave space below. */
export const specialEnergyOfferWindowStyle = styleTable('SpecialEnergyOfferWindow', {
  sizes: [
    { width: 880, height: 1500, rise: 200 },
    { width: 1200, height: 1200, rise: 0 },
    { width: 1200, height: 1200, rise: 0 },
  ] as ByMode<Size & { rise: number }>,
  lamp: { y: 30 },
  title: { y: 480, height: 120 },
  amount: { y: -312, margin: -10, iconScale: 1.1 },
  button: { y: -440 },
  /** Beside the lamp, or below it on upright screens. */
  jinn: [
    { x: center(0), y: bottom(-165) },
    { x: center(-610), y: bottom(-40) },
    { x: center(-710), y: bottom(-40) },
  ] as [Placement, Placement, Placement],
  jinnScale: [0.6, 1, 1] as [number, number, number],
});

/** Sells a large amount of energy to players who have run out of it. */
export class SpecialEnergyOfferWindow extends Window {
  private readonly jinn = new Node();

  protected override listBundles(): string[] {
    return ['specialenergyofferwindow'];
  }

  protected override onWindowLoaded(): void {
    super.onWindowLoaded({
      name: 'SpecialEnergyOfferWindow',
      content: () => this.createContent(),
      noBackground: true,
      styles: createUnframedStyle(),
      adjustToContent: true,
      closeButtonDelay: 1,
    });
    specialEnergyOffer.rememberShown();
    quarvel.metha.showControlsWhileFocused(['MenuBarGoldItem', 'MenuBarLivesItem']);
    this.addJinn();
  }

  protected override onChangeSceneSize(): void {
    super.onChangeSceneSize();
    this.placeJinn();
  }

  private createContent(): Node {
    const { sizes, lamp: lampPlace, title: titleStyle, amount, button } = specialEnergyOfferWindowStyle;
    const { width, height, rise } = forMode(sizes);
    const content = new Node();
    content.setContentSize(width, height);
    const lamp = new Spine('@specialenergyofferwindow#json#jinn_lamp_json');
    lamp.setIdle('animation');
    lamp.cascadeOpacity = true;
    lamp.opacity = 0;
    lamp.runAction(fadeTo(0.4, 255));
    const title = generateOnlyText('messages:SpecialEnergyOfferWindow.title', FONTS.SPECIAL_ENERGY_OFFER_TITLE!);
    title.fitTo(width - 40, titleStyle.height);
    const parts = [
      [lamp, lampPlace.y],
      [title, titleStyle.y],
      [createAmount(), amount.y],
      [this.createButton(), button.y],
    ] as const;
    for (const [node, y] of parts) {
      node.setPosition(width / 2, height / 2 + rise + y);
      content.addChild(node);
      if (node === lamp) continue;
      const { scaleX } = node;
      node.setScale(0);
      node.runAction(sequence(delay(0.15), scaleTo(0.2, scaleX)));
    }
    return content;
  }

  private createButton(): Node {
    const { PRICE, AMOUNT } = specialEnergyOffer;
    const sale = {
      price: PRICE,
      button_images: Button.Images.button_green,
      eventName: 'buy_special_energy_ruby',
      onClicked: () => {
        quarvel.lives.give(AMOUNT);
        this.close();
      },
    };
    return new UseGoldButton(sale);
  }

  private addJinn(): void {
    const figure = new Spine('@specialenergyofferwindow#json#jinn_json');
    figure.setIdle('special_offer');
    figure.setAnchorPoint(0.5, 0);
    this.jinn.addChild(figure);
    this.addChild(this.jinn, 1);
    this.placeJinn();
    figure.cascadeOpacity = true;
    figure.opacity = 0;
    figure.runAction(sequence(delay(0.4), fadeTo(0.4, 255)));
  }

  private placeJinn(): void {
    const { jinn, jinnScale } = specialEnergyOfferWindowStyle;
    this.jinn.setScale(forMode(jinnScale));
    this.jinn.setPositionRound(forMode(jinn));
  }
}

function createAmount(): Node {
  const { margin, iconScale } = specialEnergyOfferWindowStyle.amount;
  const icon = new Sprite('@reward_icons#frame#reward_energy_png');
  icon.setScale(iconScale);
  return new Layout([icon, generateTTFText(specialEnergyOffer.AMOUNT, FONTS.SPECIAL_ENERGY_OFFER_AMOUNT!)], { margin });
}
