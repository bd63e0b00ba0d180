import { Node, Sprite } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { Button } from '../../../framework/ui/buttons/Button';
import { arrangeWithMargins } from '../../../framework/ui/layout/arrangeWithMargins';
import { wrap } from '../../../framework/ui/layout/wrap';
import { generateImageText } from '../../../framework/ui/text/generateImageText';
import type { AdviceTarget } from '../../progression/hints/Move';
import { CommonButtons } from '../../styles/CommonButtons';
import { fogBlockStyle } from './fogStyles';

/** The button that starts the battle for a fog block. */
export class OpenFogButton extends Button {
  readonly adviceTarget: AdviceTarget = 'openfog';

  constructor(price: number, { disabled, onClicked }: { disabled: boolean; onClicked: () => void }) {
    const { margin, padding, contentOffset, fitTo } = CommonButtons;
    const { width, height } = fogBlockStyle.openerWindow.button;
    const content = new Node();
    content.addChild(new Sprite('@fog#frame#button_wand_png'));
    content.addChild(generateImageText(String(price), FONTS.LIGHT_BUTTON_IMAGE_TEXT!));
    arrangeWithMargins(content.children, { margin, y: 0 });
    super({
      button_images: Button.Images.button_green,
      width,
      height,
      padding,
      contentOffset,
      fitTo,
      content: wrap(content),
      disabled,
      onClicked,
    });
  }
}
