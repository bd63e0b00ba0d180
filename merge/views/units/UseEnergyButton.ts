/*
 * Builds a button that shows an energy icon and a price. The constructor compares the price with
 * `quarvel.lives.amount` once, picks the text colour from that and hands everything to `Button`.
 * The colour is only a signal: nothing here disables the button when energy is short, so
 * `onClicked` has to cope with that case.
 */
import { Sprite } from '../../../engine';
import { COLORS } from '../../../framework/core/styles/COLORS';
import { FONTS } from '../../../framework/core/styles/FONTS';
import type { FontStyle } from '../../../framework/core/styles/FontStyle';
import { styleTable } from '../../../framework/core/styles/styles';
import { quarvel } from '../../../framework/quarvel';
import { Button, type ButtonSettings } from '../../../framework/ui/buttons/Button';
import { Layout } from '../../../framework/ui/layout/Layout';
import { generateTTFText } from '../../../framework/ui/text/generateTTFText';

export const useEnergyButtonStyle = styleTable('UseEnergyButton', {
  width: 300,
  height: 110,
  margin: 6,
  iconOffsetY: -3,
});

interface UseEnergyOptions {
  energy: number;
  onClicked: () => void;
  font?: FontStyle;
  button_images?: ButtonSettings['button_images'];
}

/** A button with a price in energy, red when the player has too little. `onClicked` must take the energy. */
export class UseEnergyButton extends Button {
  readonly price: number;

  constructor(options: UseEnergyOptions, styles: Partial<typeof useEnergyButtonStyle> = {}) {
    const { energy, onClicked, font = FONTS.BUTTON_TEXT!, button_images = Button.Images.button_green } = options;
    const { width, height, margin, iconOffsetY } = { ...useEnergyButtonStyle, ...styles };
    const icon = new Sprite('@energyup#frame#button_energy_png');
    icon.setPosition(0, iconOffsetY);
    // A balance equal to the price is enough: with 5 lives a price of 5 keeps the normal font, a
    // price of 6 turns red.
    const canPay = energy <= quarvel.lives.amount;
    // The red font is a copy, because changing `font` itself would recolour other texts that use
    // the same `FONTS` entry.
    const price = generateTTFText(energy, canPay ? font : { ...font, color: COLORS.COLOR_RED });
    super({ button_images, width, height, onClicked, content: new Layout([icon, price], { margin }) });
    this.price = energy;
  }
}
