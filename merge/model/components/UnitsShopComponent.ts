import { quarvel } from '../../../framework/quarvel';
import { Component } from '../Component';
import { displayOnTap } from '../displayOnTap';

/** A market stall. A tap opens its tab of the units shop. */
export class UnitsShopComponent extends Component {
  readonly tab = this.unit.getData().tab!;

  override handleClick(): boolean {
    this.unit.onSqueeze();
    displayOnTap(this.unit, {
      focus: 'displayUnitsShop',
      control: ['MenuBarGoldItem', 'MenuBarCoinsItem'],
      actions: [quarvel.metha.showWindow('UnitsShopWindow', this.tab)],
    });
    return true;
  }
}
