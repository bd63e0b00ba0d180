import { quarvel } from '../../../framework/quarvel';
import { Button } from '../../../framework/ui/buttons/Button';
import type { UnitKind } from '../../model/UnitRecord';

interface Guide {
  /** Name of the guide window, and the unit it explains. */
  window: string;
  unit: UnitKind;
  /** Focus name of the flow that opens the window. */
  focus: string;
  onClicked?: () => void;
}

/** Creates the question mark that opens a guide; undefined when that guide isn't registered. */
export function createGuideButton({ window, unit, focus, onClicked }: Guide): Button | undefined {
  if (!quarvel.windows.isRegistered(window)) return undefined;
  return new Button({
    button_png: '@merge#frame#guide_button_png',
    button_on_png: '@merge#frame#guide_button_on_png',
    onClicked: () => {
      const { metha } = quarvel;
      metha.display({ focus, action: metha.showWindow(window, unit) });
      onClicked?.();
    },
  });
}
