import { backOut, delay, ease, type Node, scaleTo, sequence, show } from '../../../engine';
import { Button } from '../buttons/Button';
import type { WindowStyle } from './windowStyle';

/** Creates the close button at the frame's upper right corner, or at the style's position on the screen. */
export function createCross(
  { screen, frame }: { screen: Node; frame: Node },
  { CloseButton: { offsetX, offsetY, zOrder, relativeToScene } }: WindowStyle,
  { onClicked, wait = 0 }: { onClicked: () => void; wait?: number },
): Button {
  const button = new Button({
    button_png: '@main#frame#window_close_png',
    button_on_png: '@main#frame#window_close_on_png',
    useInteractiveScale: true,
    onClicked,
  });
  if (relativeToScene) {
    button.setPositionRound(relativeToScene);
    screen.addChild(button, zOrder);
  } else {
    const x = frame.width - button.width / 2 + offsetX;
    button.setPositionRound(x, frame.height - button.height / 2 + offsetY);
    frame.addChild(button, zOrder);
  }
  if (wait > 0) {
    button.visible = false;
    button.setScale(0.3);
    button.runAction(sequence(delay(wait), show(), ease(scaleTo(0.4, 1), backOut)));
  }
  return button;
}

export function createHelpButton(
  frame: Node,
  { HelpButton: { x, y, zOrder } }: WindowStyle,
  onClicked: () => void,
): Button {
  const button = new Button({
    button_png: '@buttons_main#frame#help_button_png',
    button_on_png: '@buttons_main#frame#help_button_on_png',
    onClicked,
  });
  button.setPositionRound(x, y);
  frame.addChild(button, zOrder);
  return button;
}
