import { Component } from '../Component';
import { displayWindow } from '../displayWindow';

/** A market stall on the island: a tap opens its tab of the units shop. */
export class UnitsShopComponent extends Component {
  readonly tab = this.unit.getData().tab!;

  override handleClick(): boolean {
    this.unit.onSqueeze();
    displayWindow({
      focus: 'displayUnitsShop',
      window: 'UnitsShopWindow',
      args: [this.tab],
      control: ['MenuBarGoldItem', 'MenuBarCoinsItem'],
      tapped: this.unit,
    });
    return true;
  }
}
