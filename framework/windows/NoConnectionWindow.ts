import { FONTS } from '../core/styles/FONTS';
import { styleTable } from '../core/styles/styles';
import { TOP_TO_BOTTOM } from '../ui/layout/arrangeWithMargins';
import { Layout } from '../ui/layout/Layout';
import { createPicture, type PictureStyle } from '../ui/spine/createPicture';
import { createParagraph } from '../ui/text/createParagraph';
import { Window } from '../ui/window/Window';

export const noConnectionWindowStyle = styleTable('NoConnectionWindow', {
  textWidth: 660,
  animation: { json: '@main#json#no_connection_json', idle: 'animation', width: 400, height: 400 } as PictureStyle,
  /** Distance between the text and the image. */
  margin: 30,
  padding: { top: 30 },
});

/** Reports that the network isn't available. */
export class NoConnectionWindow extends Window {
  protected override onWindowLoaded(): void {
    const { textWidth, animation, margin, padding } = noConnectionWindowStyle;
    const text = createParagraph('messages:RestartWindow.AnErrorOccured', FONTS.WINDOW_SMALL_TEXT!, {
      width: textWidth,
    });
    super.onWindowLoaded({
      name: 'noconnectionwindow',
      title: 'messages:NoConnectionWindow.title',
      content: new Layout([text, createPicture(animation)], { direction: TOP_TO_BOTTOM, margin, padding }),
      button: { text: 'messages:OK' },
    });
  }
}
