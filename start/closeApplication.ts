import { appVisibility } from '../framework/core/platform/appVisibility';
import { askApp } from '../framework/core/platform/askApp';
import { quarvel } from '../framework/quarvel';

/** Asks the player and closes the phone app. Only defined there, because a browser's page can't close itself. */
export function closeApplication(): void {
  const { metha } = quarvel;
  const onAction = () => {
    const isClosed = askApp(({ AppActivityPlugin: app }) => {
      app?.closeApplication?.();
      return Boolean(app?.closeApplication);
    });
    if (isClosed) return;
    window.close();
    // Most web views ignore `close()`. Stop the game as if the page were hidden, until the player returns to the app.
    appVisibility.setHidden(true);
  };
  metha.display({ focus: 'ConfirmExitWindow', action: metha.showWindow('ConfirmExitWindow', { onAction }) });
}
