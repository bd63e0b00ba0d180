import type { ButtonImages } from '../../framework/ui/buttons/ButtonLook';

const set = (button_png: string, button_on_png: string, button_off_png: string): ButtonImages => ({
  button_png,
  button_on_png,
  button_off_png,
});
const frame = (name: string) => `@buttons#frame#${name}`;
const disabled = frame('window_button_disabled_png');
const smallOff = frame('small_button_off');

/** Textures of the buttons, by the names used in `Button.Images`. */
export const buttonImages = {
  button_blue: set(frame('blue_button_png'), frame('blue_button_on_png'), disabled),
  button_green: set(frame('window_button_png'), frame('window_button_on_png'), disabled),
  button_red: set('@buttons_main#frame#red_button', '@buttons_main#frame#red_button_on', disabled),
  small_button_blue: set(frame('small_blue_button'), frame('small_blue_button_on'), smallOff),
  small_button_green: set(frame('small_green_button'), frame('small_green_button_on'), smallOff),
};
