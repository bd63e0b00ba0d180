import { nativeBridges } from '../framework/core/nativeBridges';
import { quarvel } from '../framework/quarvel';
import { ConfirmExitWindow } from '../framework/windows/ConfirmExitWindow';

/** The way out of the app on a phone. The page offers it to scenes only there: a browser's page can't close itself. */
export function closeApplication(): void {
  const { metha } = quarvel;
  const onAction = () => {
    const { AppActivityPlugin: app } = nativeBridges;
    if (app?.closeApplication) app.closeApplication();
    else window.close();
  };
  metha.display({ focus: 'ConfirmExitWindow', action: metha.showWindow(ConfirmExitWindow, { onAction }) });
}
