import { Button, type ButtonSettings } from '../buttons/Button';
import type { Window } from './Window';
import { windowSizes } from './windowSizes';
import { windowStyle } from './windowStyle';

export interface BottomButtonOptions extends ButtonSettings {
  /** Default: closes the window. */
  onPressed?: () => void;
}

/** The main button at the bottom of a window. */
export class BottomButton extends Button {
  constructor(window: Window, { onPressed, ...settings }: BottomButtonOptions) {
    super({
      ...windowSizes.button,
      padding: windowStyle.BottomButton.padding,
      ...settings,
      onClicked: () => {
        if (!window.visible) console.log('Blocked onClick as invisible');
        else if (onPressed) onPressed();
        else window.close();
      },
    });
  }
}
