import { askApp } from '../framework/core/platform/askApp';
import { quarvel } from '../framework/quarvel';

/** The way out of the app on a phone. The page offers it to scenes only there: a browser's page can't close itself. */
export function closeApplication(): void {
  const { metha } = quarvel;
  const onAction = () => {
    const isClosed = askApp(({ AppActivityPlugin: app }) => {
      app?.closeApplication?.();
      return Boolean(app?.closeApplication);
    });
    if (!isClosed) window.close();
  };
  metha.display({ focus: 'ConfirmExitWindow', action: metha.showWindow('ConfirmExitWindow', { onAction }) });
}
