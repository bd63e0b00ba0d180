import { openLink } from '../core/platform/openLink';
import { FONTS } from '../core/styles/FONTS';
import { styleTable } from '../core/styles/styles';
import { quarvel } from '../quarvel';
import { Window } from '../ui/window/Window';
import { cloudPicture } from './cloudPicture';
import { createTextColumn, enlargeForLandscape } from './createTextColumn';

export const newVersionWindowStyle = styleTable('NewVersionWindow', {
  text: { width: 550, margin: 40 },
  picture: cloudPicture('news'),
});

/** Asks for an update, because the server doesn't support this version any more. */
export class NewVersionWindow extends Window {
  protected override onWindowLoaded(): void {
    const { versionChecker, config } = quarvel;
    const text = enlargeForLandscape(newVersionWindowStyle.text);
    const parameters = { version: versionChecker.serverVersion, title: `messages:${config.title}` };
    super.onWindowLoaded({
      sound: false,
      name: 'newversionwindow',
      title: 'messages:NewVersionWindow.Title',
      content: createTextColumn(['messages:NewVersionWindow.text2', 'messages:NewVersionWindow.text1'], text, {
        font: FONTS.NEW_VERSION_WINDOW_TEXT ?? FONTS.WINDOW_TEXT,
        parameters,
        picture: newVersionWindowStyle.picture,
      }),
      button: { text: 'messages:OK', width: text.width / 2, onPressed: () => openLink(versionChecker.findShop()) },
      closeButton: false,
      notCloseByTouchInShadow: true,
    });
  }

  /** Can't be closed: the player has to open the app store. */
  override close(): void {}
}
