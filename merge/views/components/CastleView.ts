import type { Castle } from '../../model/components/Castle';
import { HarvestView } from './HarvestView';

/** Shows whether a castle has a prize ready. A castle under construction shows nothing. */
export class CastleView extends HarvestView {
  constructor(castle: Castle) {
    super();
    castle.onBuildCastle = this.createListener(() => this.build());
    castle.onStartWait = this.createListener(() => this.startWait());
    castle.onCompleteWait = this.createListener(() => this.completeWait());
    if (!castle.builded) return;
    this.build();
    this.startWait();
    if (!castle.isCreatingPrize()) this.completeWait();
  }
}
