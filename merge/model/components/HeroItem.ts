import { quarvel } from '../../../framework/quarvel';
import { Component } from '../Component';
import type { InfoRecord } from '../InfoRecord';
import { HERO_ITEMS_LEVEL } from '../prizeRules/listChestPrizes';

/** An item of a hero. Merging the last items creates the hero. */
export class HeroItem extends Component {
  override getInfo(): InfoRecord | undefined {
    if (quarvel.metha.isFocused() || this.game.gameLevel.getLevel() < HERO_ITEMS_LEVEL) return undefined;
    const title = this.game.unitsLibrary.getUnitName(this.unit);
    return { title, guide: { class: 'UnitsLibraryWindow', unit: this.unit } };
  }
}
