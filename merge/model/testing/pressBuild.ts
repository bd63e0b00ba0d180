import type { Unit } from '../Unit';

/** Does what the button "Send" of the unit's info panel does. Without that button, does nothing. */
export function pressBuild(unit?: Unit): void {
  const build = unit?.getInfo()?.actions?.build;
  if (typeof build === 'function') build();
  else build?.action();
}
