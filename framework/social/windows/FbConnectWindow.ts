import { noop } from '../../core/noop';
import { findSource } from '../../core/platform/sources';
import { FONTS } from '../../core/styles/FONTS';
import { styleTable } from '../../core/styles/styles';
import { TOP_TO_BOTTOM } from '../../ui/layout/arrangeWithMargins';
import { Layout } from '../../ui/layout/Layout';
import { createParagraph } from '../../ui/text/createParagraph';
import { Window } from '../../ui/window/Window';
import type { ConnectionOptions } from '../Social';
import { createSignInButtons } from '../views/createSignInButtons';

export const fbConnectWindowStyle = styleTable('FbConnectWindow', {
  text: { width: 680 },
  margin: 40,
  padding: { x: 60, y: 20 },
  button: { height: 130 },
});

/** Asks the player to log in, so that their progress is kept on the server. */
export class FbConnectWindow extends Window {
  constructor(
    private readonly onSuccess: () => void = noop,
    private readonly onFailure: () => void = noop,
    private readonly options: ConnectionOptions = {},
  ) {
    super();
  }

  protected override listBundles(): string[] {
    return ['social_buttons'];
  }

  protected override onWindowLoaded(): void {
    const { text, margin, padding, button } = fbConnectWindowStyle;
    const { errorMessage, withWindow } = this.options;
    const reason = findSource().loginReason ?? 'messages:FbConnectWindow.text';
    const lines = [
      errorMessage && createParagraph(errorMessage, FONTS.SMALL_TEXT_ERROR!, text),
      createParagraph(reason, FONTS.FBCONNECT_WINDOW_TEXT ?? FONTS.WINDOW_TEXT!, text),
      createSignInButtons({ ...button, onSuccess: () => this.finish() }),
    ];
    super.onWindowLoaded({
      name: 'fbconnectwindow',
      title: 'messages:SignIn',
      content: new Layout(
        lines.map((line) => line || undefined),
        { direction: TOP_TO_BOTTOM, margin, padding },
      ),
      closeButton: !withWindow,
      onClose: this.onFailure,
    });
  }

  /** The window may have been closed while the platform's dialog was open. */
  private finish(): void {
    if (this.closed) return;
    this.onClose = noop;
    this.close();
    this.onSuccess();
  }
}
