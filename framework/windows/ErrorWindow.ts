import { styleTable } from '../core/styles/styles';
import { Window } from '../ui/window/Window';
import { cloudPicture } from './cloudPicture';
import { createTextColumn } from './createTextColumn';

export const errorWindowStyle = styleTable('ErrorWindow', {
  text: { width: 640, margin: 20 },
  picture: cloudPicture('error'),
});

/** Shows an error message of a platform, for example after a failed payment. */
export class ErrorWindow extends Window {
  constructor(private readonly text: string) {
    super();
  }

  protected override onWindowLoaded(): void {
    const { text, picture } = errorWindowStyle;
    super.onWindowLoaded({
      name: 'errorwindow',
      title: 'messages:RestartWindow.Title',
      content: createTextColumn([this.text], text, { picture }),
      button: { text: 'messages:OK' },
    });
  }
}
