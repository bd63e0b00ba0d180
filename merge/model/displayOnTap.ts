import { noop } from '../../framework/core/noop';
import { ActionPlayer } from '../../framework/flow/ActionPlayer';
import type { DisplayRequest, Step } from '../../framework/flow/Metha';
import { quarvel } from '../../framework/quarvel';
import { Game } from './Game';
import type { Unit } from './Unit';

const SQUEEZE_TIME = 300;

/** Lets the player see how the unit gives way to his finger, before a window covers it. */
export const waitForSqueeze: Step = ActionPlayer.delay(SQUEEZE_TIME);

/** Starts what a tap on a unit leads to. A tutorial that asks for this very tap holds the focus already. */
export function displayOnTap(unit: Unit, request: DisplayRequest & { actions: readonly Step[] }): void {
  const { metha } = quarvel;
  if (Game.currentGame?.tutorial.checkTargets([unit])) metha.compound(noop, request.actions);
  else metha.display(request);
}
