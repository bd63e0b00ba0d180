import { Node } from '../../../engine';
import { styleTable } from '../../core/styles/styles';
import { Spine } from '../../ui/spine/Spine';

/** Size of the pig. The coins around it may reach farther. */
export const piggyBankVictoryStyle = styleTable('PiggyBankVictoryAnimation', { width: 300, height: 270 });

/** The piggy bank as it gets a level's gold. Needs the bundle "piggybank_window". */
export class PiggyBankVictoryAnimation extends Node {
  constructor() {
    super();
    this.setContentSize2(piggyBankVictoryStyle);
    this.setAnchorPoint2();
    const pig = new Spine('@piggybank_window#json#piggy_json');
    pig.setIdle('piggy_victory');
    this.put(pig);
  }
}
