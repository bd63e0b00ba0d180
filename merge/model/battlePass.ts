import { missionEvents } from '../../framework/data/missionEvents';
import { missionTypes } from '../../framework/data/missionTypes';
import { quarvel } from '../../framework/quarvel';

/** Returns the battle pass mission, running or over. */
export const findBattlePass = () => quarvel.missionManager.findByType(missionTypes.TYPE_BATTLEPASS);

/** Returns the battle pass that counts purchases. */
export const findPurchasePass = () => quarvel.missionManager.findByType(missionTypes.TYPE_PURCHASE_BATTLEPASS);

/** Returns either pass. Units keep uncollected stars while there is one. */
export const findAnyPass = () => findBattlePass() ?? findPurchasePass();

/** True while the pass runs and has open levels. */
export const takesPoints = (pass: ReturnType<typeof findBattlePass>): boolean =>
  !!pass?.isRunning() && pass.logic?.takesStars?.() !== false;

/** Adds stars to the battle pass. Returns false when no pass accepts them. */
export const collectStars = (amount: number): boolean =>
  quarvel.missionManager.dispatchEvent(missionEvents.EVENT_COLLECT_BATTLE_PASS_STARS, { amount });
