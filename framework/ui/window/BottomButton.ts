import { Button, type ButtonSettings } from '../buttons/Button';
import type { Window } from './Window';
import { windowStyle } from './windowStyle';

export interface BottomButtonOptions extends ButtonSettings {
  /** Closes the window when not given. */
  onPressed?: () => void;
}

/** The usual button at the bottom of a window. */
export class BottomButton extends Button {
  constructor(window: Window, { onPressed, ...settings }: BottomButtonOptions) {
    const { width, height, padding } = windowStyle.BottomButton;
    super({
      width,
      height,
      padding,
      ...settings,
      onClicked: () => {
        if (!window.visible) console.log('Blocked onClick as invisible');
        else if (onPressed) onPressed();
        else window.close();
      },
    });
  }
}
