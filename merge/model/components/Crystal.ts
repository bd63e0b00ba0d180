import { Component } from '../Component';
import type { InfoRecord } from '../InfoRecord';

/** A crystal. In its last stage it merges with any unit. The info panel opens its guide. */
export class Crystal extends Component {
  override getInfo(): InfoRecord {
    const title = this.game.unitsLibrary.getUnitName(this.unit);
    return { title, guide: { class: 'CrystalGuideWindow', unit: this.unit } };
  }
}
