import { noop } from '../../../framework/core/noop';
import { Component } from '../Component';
import { Recipes } from '../families/Recipes';
import { Map2d } from '../Map2d';
import type { UnitKind } from '../UnitRecord';
import { Bubble } from './Bubble';
import { hasRoom } from './hasRoom';

/** A finished dish. A touch turns it into the prizes of its recipe. */
export class Dish extends Component {
  openAnimation: () => void = noop;

  listPrize(): readonly UnitKind[] {
    return Recipes.find(({ code }) => code === this.unit.getData().dish)?.prize ?? [];
  }

  override handleTouchBegin(): boolean {
    const prizes = this.listPrize();
    // One prize takes the dish's own cell.
    if (!hasRoom(this.game, prizes.length - 1)) return false;
    this.unit.findComponent(Bubble)?.beforeCollect();
    this.unit.remove(true);
    const units = prizes.map((prize) => this.createUnit({ ...prize }));
    this.game.spawn(units, this.unit, { radius: Map2d.RADIUS_SMALL });
    this.openAnimation();
    return true;
  }
}
