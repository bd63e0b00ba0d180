import { styleTable } from '../core/styles/styles';
import { TOP_TO_BOTTOM } from '../ui/layout/arrangeWithMargins';
import { Layout } from '../ui/layout/Layout';
import { createPicture, type PictureStyle } from '../ui/spine/createPicture';
import { Window } from '../ui/window/Window';
import { createTextColumn } from './createTextColumn';

export const errorWindowStyle = styleTable('ErrorWindow', {
  text: { width: 640, margin: 0 },
  picture: { json: '@main#json#no_connection_json', idle: 'error', width: 340, height: 270 } as PictureStyle,
  /** Distance between the text and the picture. */
  margin: 20,
});

/** Shows an error message of a platform, for example after a failed payment. */
export class ErrorWindow extends Window {
  constructor(private readonly text: string) {
    super();
  }

  protected override onWindowLoaded(): void {
    const { text, picture, margin } = errorWindowStyle;
    const column = [createTextColumn([this.text], text), createPicture(picture)];
    super.onWindowLoaded({
      name: 'errorwindow',
      title: 'messages:RestartWindow.Title',
      content: new Layout(column, { direction: TOP_TO_BOTTOM, margin }),
      button: { text: 'messages:OK' },
    });
  }
}
