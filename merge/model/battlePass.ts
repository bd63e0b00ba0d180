import { missionEvents } from '../../framework/data/missionEvents';
import { missionTypes } from '../../framework/data/missionTypes';
import { quarvel } from '../../framework/quarvel';

/** The battle pass of the season, running or over. */
export const findBattlePass = () => quarvel.missionManager.findByType(missionTypes.TYPE_BATTLEPASS);

/** The pass that counts what is bought. */
export const findPurchasePass = () => quarvel.missionManager.findByType(missionTypes.TYPE_PURCHASE_BATTLEPASS);

/** Whichever pass there is: units keep the stars for it that nobody has collected yet. */
export const findAnyPass = () => findBattlePass() ?? findPurchasePass();

/** Whether a pass takes points: it runs, and some of its tasks are still open. */
export const takesPoints = (pass: ReturnType<typeof findBattlePass>): boolean =>
  !!pass?.isRunning() && pass.logic?.takesStars?.() !== false;

/** Hands stars to the battle pass. False when nobody takes them. */
export const collectStars = (amount: number): boolean =>
  quarvel.missionManager.dispatchEvent(missionEvents.EVENT_COLLECT_BATTLE_PASS_STARS, { amount });
