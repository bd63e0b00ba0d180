import { Spine } from '../../ui/spine/Spine';

/** The piggy bank as it gets a level's gold. Needs the bundle "piggybank_window". */
export class PiggyBankVictoryAnimation extends Spine {
  constructor() {
    super('@piggybank_window#json#piggy_json');
    this.setIdle('piggy_victory');
  }
}
