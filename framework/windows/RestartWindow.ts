import { director } from '../../engine';
import { Messages } from '../core/Messages';
import { styleTable } from '../core/styles/styles';
import { quarvel } from '../quarvel';
import { Window } from '../ui/window/Window';
import { createTextColumn, enlargeForLandscape } from './createTextColumn';

export const restartWindowStyle = styleTable('RestartWindow', {
  text: { width: 460, margin: 0 },
});

/** Above the transition's curtain. */
const Z_ORDER = 1001;

/** Offers a restart after a fatal error. Shown once per run, because later errors need the same solution. */
export class RestartWindow extends Window {
  private static showed = false;

  override readonly parentScene = true;

  /** Message keys. By default, the window names a network error or a newer version. */
  constructor(private readonly options: { title?: string; contentMessage?: string } = {}) {
    super();
  }

  override open(): void {
    if (RestartWindow.showed || quarvel.environment.isSceneWithPreview() || !director.scene) return;
    RestartWindow.showed = true;
    super.open();
    this.zOrder = Z_ORDER;
  }

  protected override onWindowLoaded(): void {
    const isOutdated = quarvel.versionChecker.isNewClientVersionAvailable();
    const title = this.options.title ?? (isOutdated ? 'RestartWindow.NewVersionTitle' : 'RestartWindow.Title');
    const content =
      this.options.contentMessage ??
      (isOutdated ? 'RestartWindow.NewVersionAvailable' : 'RestartWindow.AnErrorOccured');
    const text = enlargeForLandscape(restartWindowStyle.text);
    super.onWindowLoaded({
      name: 'RestartWindow',
      title: Messages.get(title) || 'Try again',
      content: createTextColumn([Messages.get(content) || 'An error occurred'], text),
      button: {
        text: Messages.get('RestartWindow.ButtonMessage') || 'Reload',
        onPressed: () => location.reload(),
      },
      closeButton: false,
      notCloseByTouchInShadow: true,
    });
  }
}
