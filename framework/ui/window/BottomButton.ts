import { Button, type ButtonSettings } from '../buttons/Button';
import type { Window } from './Window';
import { windowSizes } from './windowSizes';
import { windowStyle } from './windowStyle';

export interface BottomButtonOptions extends ButtonSettings {
  /** Closes the window when not given. */
  onPressed?: () => void;
}

/** The usual button at the bottom of a window. */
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
