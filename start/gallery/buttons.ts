import { Sprite } from '../../engine';
import { FONTS } from '../../framework/core/styles/FONTS';
import { Button } from '../../framework/ui/buttons/Button';
import { CheckBox } from '../../framework/ui/buttons/CheckBox';
import { StateButton } from '../../framework/ui/buttons/StateButton';
import { TOP_TO_BOTTOM } from '../../framework/ui/layout/arrangeWithMargins';
import { GridLayout } from '../../framework/ui/layout/GridLayout';
import { Layout } from '../../framework/ui/layout/Layout';
import { generateTTFText } from '../../framework/ui/text/generateTTFText';
import type { Sheet } from './Sheet';

export const buttons: Sheet = {
  show({ scene }) {
    const colors = Object.entries(Button.Images).flatMap(([name, button_images]) => {
      const size = name.startsWith('small') ? { width: 200, height: 74 } : { width: 300, height: 110 };
      const font = name.startsWith('small') ? FONTS.BUTTON_SMALL_TEXT : FONTS.BUTTON_TEXT;
      const make = (text: string) => new Button({ ...size, font, button_images, text });
      const disabled = make('Sold out');
      disabled.disable();
      const pressed = make('Pressed');
      pressed.onTouchBegan();
      return [make('Claim'), pressed, disabled];
    });
    const icon = new Sprite('@reward_icons#frame#gold_small_png');
    const special = [
      new Button({ width: 300, height: 110, text: 'A very long caption for such a button', maxWidth: 300 }),
      new Button({ width: 300, height: 110, text: 'New!', mark: true }),
      new Button({ width: 300, height: 110, content: new Layout([icon, generateTTFText(250, FONTS.BUTTON_TEXT!)]) }),
      new StateButton({ off: 'Off', on: 'On' }),
      new CheckBox({ label: { text: 'Share', clickable: true }, isSelected: true }),
      new Button({ width: 300, height: 110, text: 'With a hint', hint: 'What it does' }),
    ];
    const grid = new Layout(
      [
        new GridLayout(colors, { columns: 3, margin: { x: 20, y: 14 } }),
        new GridLayout(special, { columns: 3, margin: { x: 20, y: 20 } }),
      ],
      { direction: TOP_TO_BOTTOM, margin: 30 },
    );
    grid.setScale(Math.min(1, (scene.width - 40) / grid.width));
    grid.setPosition(scene.width / 2, scene.height / 2);
    scene.addChild(grid);
  },
};
