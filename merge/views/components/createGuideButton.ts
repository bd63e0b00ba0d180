import { quarvel } from '../../../framework/quarvel';
import { Button } from '../../../framework/ui/buttons/Button';
import type { UnitKind } from '../../model/UnitRecord';

interface Guide {
  /** The guide by name, and what it explains. */
  window: string;
  unit: UnitKind;
  /** Names the flow. */
  focus: string;
  onClicked?: () => void;
}

/** The question mark beside something that needs an explanation, as far as there is one. */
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
