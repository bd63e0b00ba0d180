import { hasPreviewSwitch } from '../../../framework/data/hasPreviewSwitch';
import type { Fruit } from '../../model/components/Fruit';
import { GrowthView } from './GrowthView';

/** Shows whether a fruit plant is ready to harvest. */
export class FruitView extends GrowthView {
  constructor(fruit: Fruit) {
    super(!hasPreviewSwitch('hideFruitParticlesAnimation'));
    this.startGrowth();
    fruit.onStartGrowth = this.createListener(() => this.startGrowth());
    fruit.onCompleteGrowth = this.createListener(() => this.completeGrowth());
    if (!fruit.isGrowing()) this.completeGrowth();
  }
}
