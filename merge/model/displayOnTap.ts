import { noop } from '../../framework/core/noop';
import { ActionPlayer } from '../../framework/flow/ActionPlayer';
import type { DisplayRequest, Step } from '../../framework/flow/Metha';
import { quarvel } from '../../framework/quarvel';
import { Game } from './Game';
import type { Unit } from './Unit';

const SQUEEZE_TIME = 300;

/** Waits for the unit's tap animation before a window covers it. */
export const waitForSqueeze: Step = ActionPlayer.delay(SQUEEZE_TIME);

/** Displays the result of a tap on a unit. A tutorial that asks for this tap already holds the focus. */
export function displayOnTap(unit: Unit, request: DisplayRequest & { actions: readonly Step[] }): void {
  const { metha } = quarvel;
  if (Game.currentGame?.tutorial.checkTargets([unit])) metha.compound(noop, request.actions);
  else metha.display(request);
}
