import { Component } from '../Component';
import type { InfoRecord } from '../InfoRecord';

/** Grown to its last stage, it stands in for any unit in a merge. The info panel leads to its guide. */
export class Crystal extends Component {
  override getInfo(): InfoRecord {
    const title = this.game.unitsLibrary.getUnitName(this.unit);
    return { title, guide: { class: 'CrystalGuideWindow', unit: this.unit } };
  }
}
