/*
 * Passes the plant's growth callbacks on to the inherited growth animation, which also gets its
 * starting state from the model.
 */
import type { MagicPlant } from '../../model/components/MagicPlant';
import { GrowthView } from './GrowthView';

/** Shows whether a magic plant is ready to harvest. */
export class MagicPlantView extends GrowthView {
  constructor(plant: MagicPlant) {
    super();
    plant.onStartGrowth = this.createListener(() => this.startGrowth());
    plant.onCompleteGrowth = this.createListener(() => this.completeGrowth());
    // The callbacks report only later changes, so the present state is applied here.
    if (plant.isGrowing()) this.startGrowth();
    else this.completeGrowth();
  }
}
