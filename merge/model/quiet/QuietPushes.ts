import { noop } from '../../../framework/core/noop';

/** Sends no notifications to the device. */
export class QuietPushes {
  updateBuilt = noop;
  updateChopped = noop;
  updateOrders = noop;
  updateCastles = noop;
  updateMiniGames = noop;
  updateFruits = noop;
  updateMagicPlants = noop;
}
